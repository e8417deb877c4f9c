using Korvo.Audio;
using Mirevale.Editor.Settings;
using Mirevale.Editor.View;
using Mirevale.Gameplay.Worlds;
using Mirevale.Maps;
using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;

namespace Mirevale.Editor;

/// <summary>The map editor. Opens and displays a map, and turns the player's input into undoable edits.</summary>
public partial class MapEditor : Component
{
    public static MapEditor inst;

    /// <summary>The map to open. Stays set, so the editor opens the same map again after a playtest.</summary>
    public static MapEditorLoadArgs? MapToLoadArgs
    {
        get;
        set
        {
            field = value;
            MapManager.LastEditedMapId = value?.MapId;
        }
    }

    public float gridSize = 2;   // metres per cell
    public Map Map;
    public MapEditorCamera Camera;
    public MapEditorUI UI;
    public WorldGrid grid;
    public Parallax? Backdrop;
    public MapAutosave Autosave;
    public AudioInfoSO SelectAudio, DeselectAudio, PlaceAudio, RemoveAudio;

    readonly EngineLogger _log = new("MapEditor");
    double _sessionStartTime;

    /// <summary>Whether the map has been loaded.</summary>
    public bool IsReady { get; private set; }

    public bool CanUseTools { get; private set; } = true;
    public MapController MapController { get; private set; }
    public ReactiveList<MapObject> SelectedObjects => Map.Selected;
    public EditCommandStack commandStack => Map.Commands!;
    public MReactiveProperty<EditMode> CurrentEditMode { get; } = new(EditMode.None);

    public async Task Init()
    {
        inst = this;
        _sessionStartTime = Clock.RealNow;
        MapToLoadArgs ??= new() { MapId = MapManager.inst.MapControllers.MaxBy(static map => map.Model.Meta.LastEditDate)?.Model.FileId ?? default };
        if (!MapManager.inst.TryGetMap(MapToLoadArgs.MapId, out MapController? map))
            throw new FileNotFoundException(MFormat.Localize("MapEditor.NoMap"));
        MapController = map;
        Map.Init();
        Camera.Init();
        await OpenMap();
        Backdrop?.Init();
        UI.Init(this);
        grid.gridScale = gridSize;
        UI.SelectionArea.OnHandlePressed += StartHandleDrag;
        this.Observe(ScreenManager.inst.OnNothingToClose, HandleBack);
        IsReady = true;
        if (MapToLoadArgs.IsForIcon)
            MapEditorSettingsMenu.TakeIcon(this, () => ExitWithIcon().Forget());
    }

    public void Tick()
    {
        UI.Tick();
        if (CanUseTools)
            TickTools();
        if (CurrentEditMode.Value is EditMode.None or EditMode.Pick)
            Camera.Tick();
        DrawSelection();
    }

    /// <summary>Shows the map the way it looks in play. The player can only move the camera.</summary>
    public void EnableScreenshotMode(bool enable)
    {
        SetPreviewMode(enable);
        (UI.MainGroup.Active, CanUseTools) = (!enable, !enable);
        Camera.PanAndZoom.PansByLeftButton = enable;
    }

    public void Undo() => ApplyHistoryStep(commandStack.Undo);

    public void Redo() => ApplyHistoryStep(commandStack.Redo);

    /// <summary>Runs commands as a single undo step.</summary>
    public void Register(params IEnumerable<EditCommand> commands)
    {
        var step = new EditCommandTransaction(commands);
        commandStack.Push(step);
        step.Do();
    }

    void SetPreviewMode(bool show)
    {
        foreach (MapObject mapObject in SelectedObjects.List)
            mapObject.EnableSelection(!show);
        Map.Objects.ForEach(mapObject => mapObject.OnEditorScreenshotMode(show));
        grid.Object.Active = !show;
    }

    /// <summary>Runs an undo or redo step. Restores the selection unless the step selects something itself.</summary>
    void ApplyHistoryStep(Action step)
    {
        UUID[] selected = [.. SelectedObjects.List.Select(static mapObject => mapObject.Id)];
        Map.ClearSelectObjects();
        step();
        if (!HasSelectedObjects)
            Map.SelectObjects(selected);
    }

    static void PlaySound(AudioInfoSO sound) => AudioManager.Instance.Play2D(sound);
}
