namespace Mirevale.Economy.Currencies;

public class CurrencyInfo : DataAsset
{
    internal const string Folder = "Content/Currencies";

    public CurrencyType Type;
    public int Order;   // lower numbers come first
    public bool IsSpendable;
    public bool IsInMenu;
    public int DefaultAmount;   // for new players
    public Sprite Icon;

    /// <summary>Icons for increasingly large amounts. If empty, <see cref="Icon"/> is used for all of them.</summary>
    public List<Sprite> TierIcons = [];

    public static IEnumerable<CurrencyInfo> All => Assets.All<CurrencyInfo>(Folder).OrderBy(static currency => currency.Order);

    public string Id => Type.ToString();

    /// <summary>Returns the icon for a tier, or the nearest one available.</summary>
    public Sprite GetTierIcon(int tierIndex) => TierIcons.Count == 0 ? Icon : TierIcons[Math.Clamp(tierIndex, 0, TierIcons.Count - 1)];
}
