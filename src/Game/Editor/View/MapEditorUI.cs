using Mirevale.Editor.Properties;
using Mirevale.Editor.Settings;
using Mirevale.Editor.Tools;
using Mirevale.Maps.Objects;

namespace Mirevale.Editor.View;

/// <summary>The map editor's UI: the palette at the bottom, and the menu, history and settings buttons at the top.</summary>
public class MapEditorUI : Component
{
    /// <summary>Everything that's visible while the player is building.</summary>
    public SceneObject MainGroup;
    public MButton MenuButton, SettingsButton;
    public MapEditorScreenshotUI ScreenshotUI;
    public Label NameText;
    public SceneObject UnsavedIndicator;
    public MapObjectGroupTabContainer GroupTabContainer;
    public SceneObject SpawnButtonsContainer;
    public SelectionArea SelectionArea;
    public EditEntityScreen EditEntityScreen;

    /// <summary>Replaces the main group while the player is picking an object.</summary>
    public SceneObject PickModeGroup;
    public Label PickedObjectText;
    public MButton ConfirmPickedObject;
    public UiRect PaletteRect;   // covers the bottom of the map
    public StarterHints Hints;

    /// <summary>The group the player last opened, and how far they had scrolled. Static, so that the palette looks the same after a playtest.</summary>
    static (int Group, float ScrollPosition) _lastPaletteState;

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
            _lastPaletteState = (index, index == _lastPaletteState.Group ? _lastPaletteState.ScrollPosition : 0);
            DrawMapObjectPanel();
            PaletteScrollView.Position = new(_lastPaletteState.ScrollPosition, 1);
        };
        PaletteScrollView.Changed += static position => _lastPaletteState.ScrollPosition = position.X;
        GroupTabContainer.CreateTabs([.. Game.contentManager.MapObjectGroupInfos.Where(static group => group.Display).OrderBy(static group => group.Order)]);
        GroupTabContainer.Select(_lastPaletteState.Group, forceNotify: true);
    }

    public void EnablePickMode(bool enable) => (PickModeGroup.Active, MainGroup.Active) = (enable, !enable);

    public void Tick()
    {
        EditEntityScreen.Tick();
        NameText.Text = RichText.Escape(Editor.MapController.Model.Name ?? "");
        UnsavedIndicator.Active = Editor.MapController.IsDirty.Value;
        Hints.PlaceObjectHint.Get<UiGroup>()!.Alpha = Editor.HasSelectedObjects || TooltipPopup.inst.Object.Active ? 0 : 1;   // hide the hint while it could overlap the selection's buttons or a tooltip
    }

    /// <summary>Opens the menu. Saves the camera position first, in case the player leaves without saving the map.</summary>
    public void OpenMenu()
    {
        Editor.SaveEditorStuff().Forget();
        ScreenManager.inst.Create(new MapEditorMenuData(Editor));
    }

    void DrawMapObjectPanel()
    {
        SpawnButtonsContainer.DestroyAllChildren();
        foreach (SO_MapObjectInfo info in Game.contentManager.MapObjectInfos.Where(ShouldDrawMapObject).OrderBy(static info => info.Order))
        {
            var tile = Assets.Get<Template>("Prefabs/UI/MapEditor/SpawnButton")!.Create<MapObjectSpawnButton>(SpawnButtonsContainer);
            tile.Init(info);
            tile.OnClickEvent += tile => PlaceObject(tile, Editor.Create);
            tile.OnDragOutEvent += tile => PlaceObject(tile, Editor.StartPlacement);
            tile.OnHoldEvent += static tile => ShowDescription(tile.Info);
        }
    }

    void PlaceObject(MapObjectSpawnButton tile, Action<SO_MapObjectInfo> placeObject)
    {
        Hints.PlaceObjectHint.Active = false;
        placeObject(tile.Info);
    }

    bool ShouldDrawMapObject(SO_MapObjectInfo info) => info.ShowInMapEditor && (info.Group & CurrentGroup) == info.Group;

    [AtStart]
    static void ResetStatics() => _lastPaletteState = default;

    static void ShowDescription(SO_MapObjectInfo info) => MessageScreen.OK(MFormat.Localize(info.NameLKey), MFormat.Localize(info.DescriptionLKey));
}
