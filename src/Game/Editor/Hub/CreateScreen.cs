using Mirevale.Menus;
using Mirevale.Menus.Main;

namespace Mirevale.Editor.Hub;

/// <summary>Lists the unpublished maps on this device and the outfits the player has created. Each tab opens the panel of the same name.</summary>
public class CreateScreen : UIContainer<CreateScreenData>
{
    public MButton CloseButton;
    public CreateTabContainer TabsContainer;
    public SceneObject Panels;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        TabsContainer.OnSelectedChanged += (_, tab) => ShowPanel(tab!.Id);
        TabsContainer.Init();
    }

    public override void OnShow()
    {
    }

    public override void OnHide()
    {
    }

    void ShowPanel(string name)
    {
        foreach (SceneObject panel in Panels.Children)
            panel.Active = panel.Name == name;
    }

    [MenuEntry]
    static MenuEntry Entry() => new(MenuArea.Named, InputAction.Create, "editor", Open)
    {
        GetBadgeText = static () => FlowManager.MapEditorIsUnlocked && !Game.Data.Gameplay.SeenMapEditor ? "" : null,
        Requirement = static () => FlowManager.MapEditorCheckRequirement,
    };

    static void Open()
    {
        Game.Analytics.LogEvent("ButtonClick_MapEditor");
        Game.Data.Gameplay.SeenMapEditor = true;
        MainMenuCanvas.inst!.Draw();
        FlowManager.OpenCreateScreen();
    }

    [Screen(typeof(CreateScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new CreateScreen { HidesAdBanner = true, TabsContainer = new(), Panels = UiKit.Columns(CreateTabPanel_Maps.Build(), CreateTabPanel_Skins.Build()) };
        Label title = UiKit.Title("CreateScreen.Title");
        SceneObject page = UiKit.Page(screen, title, screen.CloseButton = UiKit.CloseButton(), screen.Panels);
        UiKit.AddToHeader(title, UiKit.Tabs(screen.TabsContainer, static () => NamedTabs.BuildTab().WithHeaderStyle()));
        return page;
    }
}
