namespace Mirevale.Menus.Shop.Outfits;

public enum SkinTabType
{
    Default = 0,

    /// <summary>Outfits the player has put together.</summary>
    Custom = 1,
}
