namespace Mirevale.Economy.Products;

/// <summary>Defines what a lootbox can contain, and how its roulette spins.</summary>
public partial class RouletteConfig : DataAsset, IValidatable
{
    const float MinTimeSpeed = 0.1f;   // any slower, and the spin would hardly ever end

    public int ItemCount = 20;   // on the roulette
    public float ProductChance = 0.3f;   // that an item is a product rather than money, from 0 to 1
    public List<ProductType> ProductTypes = [ProductType.Weapon, ProductType.Gadget, ProductType.Skin, ProductType.Variant, ProductType.Prop];
    public List<CurrencyDropConfig> Currencies = [];
    public float SpinDuration = 4;   // seconds
    public float DistanceInScreens = 4;   // in window widths

    public Curve DistanceCurve,   // by progress (0 to 1): the remaining fraction of the distance
        TimeSpeedCurve;   // by progress (0 to 1): how fast the spin plays

    IEnumerable<string> IValidatable.Validate()
    {
        if (DistanceCurve.Keys is not [.., { Time: 1, Value: 0, SlopeIn: 0 }])
            yield return "DistanceCurve must end at 0 and level, or the prize jumps into its place.";
        if (Enumerable.Range(0, 101).Any(percent => TimeSpeedCurve.At(percent / 100f) < MinTimeSpeed))
            yield return $"TimeSpeedCurve falls below {MinTimeSpeed}: a spin would hardly ever end.";
    }
}
