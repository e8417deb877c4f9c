namespace Engine;

/// <summary>A range to pick random values from. A single number converts to a range that contains only that number.</summary>
public readonly record struct RandomRange(float Low, float High)
{
    public static implicit operator RandomRange(float value) => new(value, value);

    public static RandomRange operator *(RandomRange range, float factor) => new(range.Low * factor, range.High * factor);

    public float Sample() => Low == High ? Low : GameRandom.Between(Low, High);
}
