namespace Mirevale.Economy;

public class CurrencyInfo : DataAsset
{
    public CurrencyType Type;

    /// <summary>What a new player owns.</summary>
    public int DefaultAmount;

    public Sprite Icon;

    /// <summary>For small to large amounts.</summary>
    public List<Sprite> TierIcons = [];

    public string Id => Type.ToString();
}
