using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;
using Mirevale.Menus;
using Mirevale.Services.Analytics;
using Mirevale.Ui.Screens.Notifications;
using Mirevale.Workshop.Publishing;

namespace Mirevale.Editor;

/// <summary>The way of a map from its files to the screen, into a test and back.</summary>
public partial class MapEditor
{
    const string CameraKey = "CameraData";

    static readonly MapObjectType[] StartTypes =
        [MapObjectType.JumpStage, MapObjectType.RunStage, MapObjectType.VehicleStage, MapObjectType.LadderStage, MapObjectType.RagdollStage, MapObjectType.FunCannon];

    /// <summary>What the player finds as he left it when he comes back from a test.</summary>
    static (MapController Map, EditCommandStack History, UUID[] Selected)? _suspendedSession;

    /// <summary>In seconds, over all tests.</summary>
    public float SessionTime => MapToLoadArgs!.SessionTime + (float)(Clock.RealNow - _sessionStartTime);

    /// <summary>Plays what is on the screen, saved or not.</summary>
    public async Task StartPlayTest()
    {
        if (!TryCanSaveMap())
            return;
        if (MapController.Content.IsDirty.Value)
            await CaptureThumbnail();   // from here he may go and publish it
        StoreState();
        if (MapController.Content.IsDirty.Value)
            Autosave.SaveNow();
        _suspendedSession = (MapController, commandStack, [.. SelectedObjects.List.Select(static o => o.Id)]);
        Game.LoadAndPlayCustomMap(new() { FileId = MapController.Model.FileId, IsEditorPlaytest = true, SessionTime = SessionTime, IsImported = MapController.Model.Meta.IsImported }).Forget();
    }

    /// <summary>Of a map that isn't open.</summary>
    public static bool HasStart(TagCompound content) => content.GetList("Objects") is { } objects
        && Enumerable.Range(0, objects.Count).Any(i => objects[i] is TagCompound o && StartTypes.Contains(o.GetEnum<MapObjectType>("Type")));

    /// <summary>Without a start nobody could play the map.</summary>
    public bool TryCanSaveMap()
    {
        if (Map.Objects.Exists(IsStartObject))
            return true;
        MessageScreen.Warning(MFormat.Localize("Screen.MapEditor.SaveError.Title"), MFormat.Localize("Screen.MapEditor.NeedsSpawnPoint"),
            [.. Game.contentManager.MapObjectInfos.Where(static kind => StartTypes.Contains(kind.Type)).Select(static kind => kind.Icon)], canCloseWithBackground: false);
        return false;
    }

    /// <summary>False if the map can't be saved, which the player is told.</summary>
    public async Task<bool> Save()
    {
        if (!TryCanSaveMap())
            return false;
        MetaModel meta = MapController.Meta.Value;
        MapController.Model.MarkEdited();
        (meta.GameVersion, meta.ObjectCount) = (Game.Version, Map.Objects.Count);
        MapController.Meta.SetDirty(true);
        await CaptureThumbnail();
        StoreState();
        Autosave.SaveNow();   // older changes would come back if the program ended before they are forgotten
        try
        {
            await MapController.SaveDirty();
        }
        catch (Exception e)
        {
            _log.Error($"The map can't be saved.\n{e}");
            MessageScreen.Error(MFormat.Localize("MapEditor.SaveFailed", RichText.Escape(e.Message)));
            return false;
        }
        await UnsavedChanges.Delete(MapController.Model.FileId);
        return true;
    }

    /// <summary>Where the player was looking is kept whether he saves or not.</summary>
    public Task SaveEditorStuff()
    {
        StoreView();
        return MapController.Editor.SaveToFile();
    }

    /// <summary>What is unsaved is dropped: the next visit begins with the files.</summary>
    public async Task ExitEditor()
    {
        Game.Analytics.LogEventFromParameters("MapEditor_MapSessionEnd", new StatisticsParam("MapEditor_MapSessionTime", (int)SessionTime));
        await Autosave.Discard();
        await MapController.DiscardChanges();
        await FlowManager.ReturnToMap(MapController.Model.FileId);
    }

    /// <summary>What the player has built stays as it is, saved or not.</summary>
    async Task ExitWithIcon()
    {
        if (MapController.Icon.IsDirty.Value)
            await MapController.SaveMeta();   // he has taken one
        await MapController.Icon.SaveToFile();
        await FlowManager.ReturnToMap(MapController.Model.FileId);
        ScreenManager.inst.Create(new PublishMapScreenData(MapController));
    }

    async Task OpenMap()
    {
        await MapController.Meta.LoadFromFile();
        await MapController.Editor.LoadFromFile();
        await MapController.Content.LoadFromFile();
        bool isRecovered = await UnsavedChanges.Recover(MapController);
        await MapController.Config.LoadFromFile();
        await MapController.LoadScreenshotsFromFiles();
        EditCommandStack? history = _suspendedSession is { } session && session.Map == MapController ? session.History : null;
        Map.BeginEditing(history);
        commandStack.OnChanged += MarkUnsaved;
        Own(new DisposableAction(() => commandStack.OnChanged -= MarkUnsaved));
        try
        {
            await Map.Deserialize(MapController.Content.Value);
            Camera.Read(MapController.Editor.Value.GetTag<TagCompound>(CameraKey) ?? new());
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            _log.Error($"Error deserializing map content!\n{e}");
        }
        MapController.Content.FileHoldsMore |= Map.IsIncomplete;
        if (history != null)
            Map.SelectObjects(_suspendedSession!.Value.Selected);
        _suspendedSession = null;
        if (isRecovered)
            UINotificationManager.inst.Create(MFormat.Localize("MapEditor.Recovered"), Color.White, "Default");
    }

    static bool IsStartObject(MapObject o) => StartTypes.Contains(o.Info.Type);

    void MarkUnsaved()
    {
        MapController.Content.SetDirty(true);
        Autosave.MarkChanged();
    }

    void StoreState()
    {
        Map.Serialize(MapController.Content.Value);
        StoreView();
    }

    void StoreView()
    {
        var view = new TagCompound();
        Camera.Write(view);
        MapController.Editor.Value.SetTag(CameraKey, view);
        MapController.Editor.SetDirty(true);
    }

    [AtStart]
    static void ResetStatics() => (inst, MapToLoadArgs, _suspendedSession) = (null!, null, null);
}
