using Mirevale.Economy.Products;
using Mirevale.Editor.Properties;
using Mirevale.Gameplay;
using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Shop;

/// <summary>Shows which equipment the current level provides in place of the player's own.</summary>
public partial class ShopScreen
{
    public SceneObject AllowedContentGroup;
    public Image AllowedContentIcon;
    public Label AllowedContentName;

    void DrawAllowedContent()
    {
        List<ContentDisplayInfo> levelContent = GameSystem.inst.Exists() ? [.. GetLevelContent(GameSystem.inst.CurrentLevelInfo.Inventory).Select(ContentDisplayInfo.From)] : [];
        AllowedContentGroup.Active = levelContent.Count > 0;
        AllowedContentName.Text = string.Join(", ", levelContent.Select(static item => item.Name));
        AllowedContentIcon.Sprite = levelContent.FirstOrDefault()?.Icon;
        AllowedContentIcon.Object.Active = AllowedContentIcon.Sprite != null;
    }

    IEnumerable<object> GetLevelContent(PlayerInventory inventory) => SelectedGroup.Value switch
    {
        ProductType.Weapon when GameSystem.inst.WeaponOverride is { } weapon => [weapon],
        ProductType.Gadget when inventory.ForcedGadget.HasValue => [inventory.ForcedGadget.Value],
        ProductType.Skin when inventory.ForcedSkin.HasValue => [inventory.ForcedSkin.Value],
        ProductType.Stunt => Game.contentManager.StuntInfos.Where(stunt => inventory.ForcedStunts?.Contains(stunt.StuntName) == true),
        _ => [],
    };
}
