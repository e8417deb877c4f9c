using Mirevale.Economy.Products;
using Mirevale.Economy.Store;

namespace Mirevale.Menus.Store;

/// <summary>Lists the game modifications the player owns.</summary>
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
    static SceneObject BuildScreen()
    {
        var screen = new GameContentInfoScreen { DrawerTemplate = new("Modification", BuildDrawer), HideOnBackgroundClick = true };
        return UiKit.Window(screen, UiKit.Title("GameContentInfoScreen.Title"), screen.CloseButton = UiKit.CloseButton(),
            screen.DrawersContainer = UiKit.List(),
            screen.NoDrawersGroup = UiKit.EmptyListNotice("GameContentInfoScreen.Nothing"));
    }

    static SceneObject BuildDrawer()
    {
        var drawer = new GameModificationDrawer();
        return UiKit.Entry(drawer, drawer.Icon = UiKit.Picture(48), drawer.NameText = UiKit.Line());
    }
}
