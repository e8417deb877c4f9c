namespace Mirevale.Data.Content;

/// <summary>How a lootbox spins, and what lies on its strip.</summary>
public partial class RouletteConfig : DataAsset
{
    /// <summary>On the strip.</summary>
    public int ItemCount = 20;

    /// <summary>That an item is a product and no currency, 0 to 1.</summary>
    public float ProductChance = 0.3f;

    public List<CurrencyDropConfig> Currencies = [];

    /// <summary>In seconds.</summary>
    public float SpinDuration = 4;

    /// <summary>How far the strip travels.</summary>
    public float DistanceInScreens = 4;

    /// <summary>Over the time of the spin, 0 to 1.</summary>
    public Curve DistanceCurve;
    public Curve TimeSpeedCurve;
}
