namespace Engine;

/// <summary>Numbers of which any may come; a single number is itself.</summary>
public readonly record struct RandomRange(float Low, float High)
{
    public static implicit operator RandomRange(float always) => new(always, always);

    public static RandomRange operator *(RandomRange spread, float factor) => new(spread.Low * factor, spread.High * factor);

    public float Sample() => Low == High ? Low : GameRandom.Between(Low, High);
}
