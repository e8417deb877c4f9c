namespace Mirevale.Economy.Currencies;

public class CurrencyInfo : DataAsset
{
    internal const string Folder = "Content/Currencies";

    public CurrencyType Type;

    /// <summary>Where several stand side by side, lower numbers come first.</summary>
    public int Order;

    /// <summary>A price can be paid with it.</summary>
    public bool IsSpendable;

    /// <summary>The main menu shows how much of it the player has.</summary>
    public bool IsInMenu;

    /// <summary>What a new player owns.</summary>
    public int DefaultAmount;

    public Sprite Icon;

    /// <summary>For small to large amounts; without any its icon stands for all.</summary>
    public List<Sprite> TierIcons = [];

    public static IEnumerable<CurrencyInfo> All => Assets.All<CurrencyInfo>(Folder).OrderBy(static currency => currency.Order);

    public string Id => Type.ToString();

    /// <summary>The nearest there is.</summary>
    public Sprite GetTierIcon(int tierIndex) => TierIcons.Count == 0 ? Icon : TierIcons[Math.Clamp(tierIndex, 0, TierIcons.Count - 1)];
}
