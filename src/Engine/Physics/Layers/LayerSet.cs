namespace Engine;

/// <summary>A set of the 32 layers.</summary>
public readonly record struct LayerSet(uint Bits)
{
    public static readonly LayerSet None = default, All = new(uint.MaxValue);

    public static LayerSet Of(int layer) => new(1u << layer);

    public bool Has(int layer) => (Bits >> layer & 1) != 0;

    public static LayerSet operator |(LayerSet a, LayerSet b) => new(a.Bits | b.Bits);
    public static LayerSet operator &(LayerSet a, LayerSet b) => new(a.Bits & b.Bits);
    public static LayerSet operator ~(LayerSet layers) => new(~layers.Bits);
}
