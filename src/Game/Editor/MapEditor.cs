using Korvo.Audio;
using Mirevale.Editor.Settings;
using Mirevale.Editor.View;
using Mirevale.Gameplay.Worlds;
using Mirevale.Maps;
using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;

namespace Mirevale.Editor;

/// <summary>The map editor: it opens a map, shows it, and turns what the player does into changes that he can undo.</summary>
public partial class MapEditor : Component
{
    public static MapEditor inst;

    /// <summary>Kept, so that the editor opens the same map again after a test.</summary>
    public static MapEditorLoadArgs? MapToLoadArgs
    {
        get;
        set
        {
            field = value;
            MapManager.LastEditedMapId = value?.MapId;
        }
    }

    /// <summary>Of a cell, in metres.</summary>
    public float gridSize = 2;
    public Map Map;
    public MapEditorCamera Camera;
    public MapEditorUI UI;
    public WorldGrid grid;
    public Parallax? Backdrop;
    public MapAutosave Autosave;
    public AudioInfoSO SelectAudio, DeselectAudio, PlaceAudio, RemoveAudio;

    readonly EngineLogger _log = new("MapEditor");
    double _sessionStartTime;

    /// <summary>The map is there.</summary>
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

    /// <summary>The map is seen as in play, and can only be looked at.</summary>
    public void EnableScreenshotMode(bool enable)
    {
        SetPreviewMode(enable);
        (UI.MainGroup.Active, CanUseTools) = (!enable, !enable);
        Camera.PanAndZoom.PansByLeftButton = enable;
    }

    public void Undo() => ApplyHistoryStep(commandStack.Undo);

    public void Redo() => ApplyHistoryStep(commandStack.Redo);

    /// <summary>One step for the player.</summary>
    public void Register(params IEnumerable<EditCommand> commands)
    {
        var step = new EditCommandTransaction(commands);
        commandStack.Push(step);
        step.Do();
    }

    void SetPreviewMode(bool show)
    {
        foreach (MapObject o in SelectedObjects.List)
            o.EnableSelection(!show);
        Map.Objects.ForEach(o => o.OnEditorScreenshotMode(show));
        grid.Object.Active = !show;
    }

    /// <summary>The player goes on with what he had selected, unless the step selects something itself.</summary>
    void ApplyHistoryStep(Action step)
    {
        UUID[] selected = [.. SelectedObjects.List.Select(static o => o.Id)];
        Map.ClearSelectObjects();
        step();
        if (!HasSelectedObjects)
            Map.SelectObjects(selected);
    }

    static void Play(AudioInfoSO sound) => AudioManager.Instance.Play2D(sound);
}
