namespace Engine;

/// <summary>Numbers of which any may come; a single number is itself.</summary>
public readonly record struct Spread(float Low, float High)
{
    public static implicit operator Spread(float always) => new(always, always);

    public static Spread operator *(Spread spread, float factor) => new(spread.Low * factor, spread.High * factor);

    public float Any() => Low == High ? Low : Dice.Between(Low, High);
}
