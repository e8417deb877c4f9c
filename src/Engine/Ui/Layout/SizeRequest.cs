namespace Engine;

/// <summary>The room that something asks for in one direction. What is spare goes to the flexible, in proportion.</summary>
readonly record struct SizeRequest(float Min, float Preferred, float Flexible = 0)
{
    public static SizeRequest Fixed(float size) => new(size, size);

    public static SizeRequest operator +(SizeRequest a, SizeRequest b) => new(a.Min + b.Min, a.Preferred + b.Preferred, a.Flexible + b.Flexible);
    public static SizeRequest operator +(SizeRequest request, float gap) => request + Fixed(gap);

    /// <summary>Side by side the widest counts.</summary>
    public SizeRequest Max(SizeRequest other) => new(Math.Max(Min, other.Min), Math.Max(Preferred, other.Preferred));

    /// <summary>What it gets where all together need 'sum' and have 'room'. Where that is too little, each gives up the same share of what it can.</summary>
    public float SizeWithin(SizeRequest sum, float available)
    {
        if (available >= sum.Preferred)
            return sum.Flexible > 0 ? Preferred + (available - sum.Preferred) * Flexible / sum.Flexible : Preferred;
        return available <= sum.Min ? Min : Min + (Preferred - Min) * (available - sum.Min) / (sum.Preferred - sum.Min);
    }

    /// <summary>What nobody takes.</summary>
    public float UnusedSpace(float available) => Flexible > 0 ? 0 : Math.Max(0, available - Preferred);
}
