namespace Engine;

/// <summary>The room that something asks for in one direction. What is spare goes to the flexible, in proportion.</summary>
readonly record struct Need(float Least, float Wanted, float Flexible = 0)
{
    public static Need Fixed(float size) => new(size, size);

    public static Need operator +(Need a, Need b) => new(a.Least + b.Least, a.Wanted + b.Wanted, a.Flexible + b.Flexible);
    public static Need operator +(Need need, float gap) => need + Fixed(gap);

    /// <summary>Side by side the widest counts.</summary>
    public Need Beside(Need other) => new(Math.Max(Least, other.Least), Math.Max(Wanted, other.Wanted));

    /// <summary>What it gets where all together need 'sum' and have 'room'. Where that is too little, each gives up the same share of what it can.</summary>
    public float Of(Need sum, float room)
    {
        if (room >= sum.Wanted)
            return sum.Flexible > 0 ? Wanted + (room - sum.Wanted) * Flexible / sum.Flexible : Wanted;
        return room <= sum.Least ? Least : Least + (Wanted - Least) * (room - sum.Least) / (sum.Wanted - sum.Least);
    }

    /// <summary>What nobody takes.</summary>
    public float Spare(float room) => Flexible > 0 ? 0 : Math.Max(0, room - Wanted);
}
