namespace Engine;

/// <summary>The size requested along one axis. Spare space is divided among flexible requests, in proportion to `Flexible`.</summary>
readonly record struct SizeRequest(float Min, float Preferred, float Flexible = 0)
{
    public static SizeRequest Fixed(float size) => new(size, size);

    public static SizeRequest operator +(SizeRequest a, SizeRequest b) => new(a.Min + b.Min, a.Preferred + b.Preferred, a.Flexible + b.Flexible);
    public static SizeRequest operator +(SizeRequest request, float gap) => request + Fixed(gap);

    /// <summary>Combines two requests across a row or column by taking the larger values.</summary>
    public SizeRequest Max(SizeRequest other) => new(Math.Max(Min, other.Min), Math.Max(Preferred, other.Preferred));

    /// <summary>
    /// Returns the size granted to this request if all requests add up to `sum`. When space is short, each gives up the same fraction of what it can spare.
    /// </summary>
    public float GetSizeWithin(SizeRequest sum, float available)
    {
        if (available >= sum.Preferred)
            return sum.Flexible > 0 ? Preferred + (available - sum.Preferred) * Flexible / sum.Flexible : Preferred;
        return available <= sum.Min ? Min : Min + (Preferred - Min) * (available - sum.Min) / (sum.Preferred - sum.Min);
    }

    /// <summary>Returns the space left over, which is 0 if any request is flexible.</summary>
    public float GetUnusedSpace(float available) => Flexible > 0 ? 0 : Math.Max(0, available - Preferred);
}
