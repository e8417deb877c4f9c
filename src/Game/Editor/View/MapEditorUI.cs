using Mirevale.Editor.Properties;
using Mirevale.Editor.Settings;
using Mirevale.Editor.Tools;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor.View;

/// <summary>What lies over the map while it is edited: the palette below, the way out and the history above.</summary>
public class MapEditorUI : Component
{
    /// <summary>All that is seen while the player builds.</summary>
    public SceneObject MainGroup;
    public MButton MenuButton, SettingsButton;
    public MapEditorScreenshotUI ScreenshotUI;
    public Label NameText;
    public SceneObject UnsavedMark;
    public MapObjectGroupTabContainer GroupTabContainer;
    public SceneObject SpawnButtonsContainer;
    public SelectionArea SelectionArea;
    public EditEntityScreen EditEntityScreen;

    /// <summary>Seen in place of the main group while the player picks an object.</summary>
    public SceneObject PickModeGroup;
    public Label PickedObjectText;
    public MButton ConfirmPickedObject;

    /// <summary>The map must not be covered by more than the palette.</summary>
    public UiRect Palette;
    public StarterHints Hints;

    /// <summary>Where the player took his things from last, as he comes back from many a test: the group, and how far it was scrolled.</summary>
    static (int Group, float Scrolled) _lastPaletteState;

    public MapEditor Editor { get; private set; }

    ScrollView PaletteScrollView => SpawnButtonsContainer.Parent!.Get<ScrollView>()!;

    MapObjectGroup CurrentGroup => GroupTabContainer.SelectedData!.Group;

    public void Init(MapEditor editor)
    {
        Editor = editor;
        MenuButton.OnClickEvent += OpenMenu;
        SettingsButton.OnClickEvent += () => ScreenManager.inst.Create(new MapEditorSettingsMenuData(editor));
        ConfirmPickedObject.OnClickEvent += editor.ExitPickMode;
        this.Observe(editor.PickedObject, (_, picked) => PickedObjectText.Text = MFormat.Localize("MapEditor.Selected", MFormat.Localize(picked?.Info.NameLKey ?? "NONE")));
        EditEntityScreen.Init();
        Hints.Init(editor);
        GroupTabContainer.Init();
        GroupTabContainer.OnSelectedChanged += (index, _) =>
        {
            _lastPaletteState = (index, index == _lastPaletteState.Group ? _lastPaletteState.Scrolled : 0);
            DrawMapObjectPanel();
            PaletteScrollView.Position = new(_lastPaletteState.Scrolled, 1);
        };
        PaletteScrollView.Changed += static position => _lastPaletteState.Scrolled = position.X;
        GroupTabContainer.CreateTabs([.. Game.contentManager.MapObjectGroupInfos.Where(static group => group.Display).OrderBy(static group => group.Order)]);
        GroupTabContainer.Select(_lastPaletteState.Group, forceNotify: true);
    }

    public void EnablePickMode(bool enable) => (PickModeGroup.Active, MainGroup.Active) = (enable, !enable);

    public void Tick()
    {
        EditEntityScreen.Tick();
        NameText.Text = RichText.Escape(Editor.MapController.Model.Name ?? "");
        UnsavedMark.Active = Editor.MapController.IsDirty.Value;
        Hints.PlaceObjectHint.Get<UiGroup>()!.Alpha = Editor.HasSelectedObjects || TooltipPopup.inst.Object.Active ? 0 : 1;   // the selection's commands or a tip may lie there
    }

    /// <summary>Where the player was looking is kept whether he saves or not.</summary>
    public void OpenMenu()
    {
        Editor.SaveEditorStuff().Forget();
        ScreenManager.inst.Create(new MapEditorMenuData(Editor));
    }

    void DrawMapObjectPanel()
    {
        SpawnButtonsContainer.DestroyAllChildren();
        foreach (SO_MapObjectInfo kind in Game.contentManager.MapObjectInfos.Where(ShouldDrawMapObject).OrderBy(static kind => kind.Order))
        {
            var tile = Assets.Get<Template>("Prefabs/UI/MapEditor/SpawnButton")!.Create<MapObjectSpawnButton>(SpawnButtonsContainer);
            tile.Init(kind);
            tile.OnClickEvent += tile => PlaceObject(tile, Editor.Create);
            tile.OnPullEvent += tile => PlaceObject(tile, Editor.StartPlacement);
            tile.OnHoldEvent += static tile => ShowDescription(tile.Info);
        }
    }

    void PlaceObject(MapObjectSpawnButton tile, Action<SO_MapObjectInfo> place)
    {
        Hints.PlaceObjectHint.Active = false;
        place(tile.Info);
    }

    bool ShouldDrawMapObject(SO_MapObjectInfo kind) => kind.ShowInMapEditor && (kind.Group & CurrentGroup) == kind.Group;

    [AtStart]
    static void ResetStatics() => _lastPaletteState = default;

    static void ShowDescription(SO_MapObjectInfo kind) => MessageScreen.OK(MFormat.Localize(kind.NameLKey), MFormat.Localize(kind.DescriptionLKey));
}
