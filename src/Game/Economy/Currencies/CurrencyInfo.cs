namespace Mirevale.Economy.Currencies;

public class CurrencyInfo : DataAsset
{
    public CurrencyType Type;

    /// <summary>What a new player owns.</summary>
    public int DefaultAmount;

    public Sprite Icon;

    /// <summary>For small to large amounts; without any its icon stands for all.</summary>
    public List<Sprite> TierIcons = [];

    public string Id => Type.ToString();

    /// <summary>The nearest there is.</summary>
    public Sprite GetTierIcon(int tierIndex) => TierIcons.Count == 0 ? Icon : TierIcons[Math.Clamp(tierIndex, 0, TierIcons.Count - 1)];
}
