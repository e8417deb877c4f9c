namespace Mirevale.Menus.Shop.Outfits;

public enum SkinTabType
{
    Default = 0,

    /// <summary>The player's own.</summary>
    Custom = 1,
}
