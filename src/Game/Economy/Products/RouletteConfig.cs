namespace Mirevale.Economy.Products;

/// <summary>How a lootbox spins, and what lies on its strip.</summary>
public partial class RouletteConfig : DataAsset, IValidatable
{
    /// <summary>Slower than this a spin would hardly ever end.</summary>
    const float LeastSpeed = 0.1f;

    /// <summary>On the strip.</summary>
    public int ItemCount = 20;

    /// <summary>That an item is a product and no currency, 0 to 1.</summary>
    public float ProductChance = 0.3f;

    /// <summary>Those that it can be.</summary>
    public List<ProductType> ProductTypes = [ProductType.Weapon, ProductType.Gadget, ProductType.Skin, ProductType.Variant, ProductType.Prop];

    public List<CurrencyDropConfig> Currencies = [];

    /// <summary>In seconds.</summary>
    public float SpinDuration = 4;

    /// <summary>How far the strip travels, in widths of the window.</summary>
    public float DistanceInScreens = 4;

    /// <summary>Over the time of the spin, 0 to 1: the share of the way that is left, and how fast that time runs.</summary>
    public Curve DistanceCurve, TimeSpeedCurve;

    IEnumerable<string> IValidatable.Validate()
    {
        if (DistanceCurve.Keys is not [.., { Time: 1, Value: 0, SlopeIn: 0 }])
            yield return "DistanceCurve must end at 0 and level, or the prize jumps into its place.";
        if (Enumerable.Range(0, 101).Any(percent => TimeSpeedCurve.At(percent / 100f) < LeastSpeed))
            yield return $"TimeSpeedCurve falls below {LeastSpeed}: a spin would hardly ever end.";
    }
}
