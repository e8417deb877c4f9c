using Mirevale.Economy.Products;
using Mirevale.Economy.Store;

namespace Mirevale.Menus.Store;

/// <summary>Lists the modifications of the game that the player owns.</summary>
public class GameContentInfoScreen : UIContainer<GameContentInfoScreenData>
{
    public MButton CloseButton;
    public Template DrawerTemplate;
    public SceneObject DrawersContainer;
    public SceneObject NoDrawersGroup;

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow()
    {
        DrawersContainer.DestroyAllChildren();
        foreach (GameModificationInfo info in Game.contentManager.GameModificationsInfo)
            if (Game.DataController.GetProductData(info.ProductId)?.State == ShopProductState.Unlocked)
                Add(info);
        NoDrawersGroup.Active = DrawersContainer.Children.Count == 0;
    }

    public override void OnHide()
    {
    }

    void Add(GameModificationInfo info)
    {
        var drawer = DrawerTemplate.Create<GameModificationDrawer>(DrawersContainer);
        drawer.Icon.Sprite = info.Icon;
        drawer.Icon.Object.Active = info.Icon != null;
        drawer.NameText.Text = MFormat.Localize(info.ProductNameLKey);
    }

    [Screen(typeof(GameContentInfoScreenData))]
    static SceneObject Screen()
    {
        var screen = new GameContentInfoScreen { DrawerTemplate = new("Modification", Drawer), HideOnBackgroundClick = true };
        return Make.Window(screen, Make.Title("GameContentInfoScreen.Title"), screen.CloseButton = Make.CloseButton(),
            screen.DrawersContainer = Make.List(),
            screen.NoDrawersGroup = Make.Nothing("GameContentInfoScreen.Nothing"));
    }

    static SceneObject Drawer()
    {
        var drawer = new GameModificationDrawer();
        return Make.Entry(drawer, drawer.Icon = Make.Picture(48), drawer.NameText = Make.Line());
    }
}
