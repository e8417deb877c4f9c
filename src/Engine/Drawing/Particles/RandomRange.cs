namespace Engine;

/// <summary>A range to pick random values from. A single number converts to a range that contains only that number.</summary>
public readonly record struct RandomRange(float Low, float High)
{
    public static implicit operator RandomRange(float always) => new(always, always);

    public static RandomRange operator *(RandomRange spread, float factor) => new(spread.Low * factor, spread.High * factor);

    public float Sample() => Low == High ? Low : GameRandom.Between(Low, High);
}
