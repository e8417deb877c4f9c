using Mirevale.Economy.Products;
using Mirevale.Editor.Properties;
using Mirevale.Gameplay;
using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Shop;

/// <summary>Tells what the level behind the shop gives the player in place of his own choice.</summary>
public partial class ShopScreen
{
    public SceneObject AllowedContentGroup;
    public Image AllowedContentIcon;
    public Label AllowedContentName;

    void DrawAllowedContent()
    {
        List<ContentLook> lent = GameSystem.inst.Exists() ? [.. Lent(GameSystem.inst.CurrentLevelInfo.Inventory).Select(ContentLook.Of)] : [];
        AllowedContentGroup.Active = lent.Count > 0;
        AllowedContentName.Text = string.Join(", ", lent.Select(static look => look.Name));
        AllowedContentIcon.Sprite = lent.FirstOrDefault()?.Icon;
        AllowedContentIcon.Object.Active = AllowedContentIcon.Sprite != null;
    }

    IEnumerable<object> Lent(PlayerInventory level) => SelectedGroup.Value switch
    {
        ProductType.Weapon when GameSystem.inst.WeaponOverride is { } weapon => [weapon],
        ProductType.Gadget when level.ForcedGadget.HasValue => [level.ForcedGadget.Value],
        ProductType.Skin when level.ForcedSkin.HasValue => [level.ForcedSkin.Value],
        ProductType.Stunt => Game.contentManager.StuntInfos.Where(stunt => level.ForcedStunts?.Contains(stunt.StuntName) == true),
        _ => [],
    };
}
