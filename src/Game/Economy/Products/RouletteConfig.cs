namespace Mirevale.Economy.Products;

/// <summary>Defines what a lootbox can contain and how its roulette spins.</summary>
public partial class RouletteConfig : DataAsset, IValidatable
{
    const float MinTimeSpeed = 0.1f;   // any slower and the spin would take forever

    public int ItemCount = 20;   // number of items on the roulette
    public float ProductChance = 0.3f;   // probability (0 to 1) that an item is a product rather than money
    public List<ProductType> ProductTypes = [ProductType.Weapon, ProductType.Gadget, ProductType.Skin, ProductType.Variant, ProductType.Prop];
    public List<CurrencyDropConfig> Currencies = [];
    public float SpinDuration = 4;   // seconds
    public float DistanceInScreens = 4;   // how far the items travel, in window widths

    public Curve DistanceCurve,   // remaining fraction of the distance, by progress (0 to 1)
        TimeSpeedCurve;   // playback speed of the spin, by progress (0 to 1)

    IEnumerable<string> IValidatable.Validate()
    {
        if (DistanceCurve.Keys is not [.., { Time: 1, Value: 0, SlopeIn: 0 }])
            yield return "DistanceCurve must end at 0 with a slope of 0, or the roulette stops with a jerk.";
        if (Enumerable.Range(0, 101).Any(percent => TimeSpeedCurve.Evaluate(percent / 100f) < MinTimeSpeed))
            yield return $"TimeSpeedCurve falls below {MinTimeSpeed}, so a spin would take forever.";
    }
}
