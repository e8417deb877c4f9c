using Mirevale.Maps.Commands;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;
using Mirevale.Menus;
using Mirevale.Services.Analytics;
using Mirevale.Ui.Screens.Notifications;
using Mirevale.Workshop.Publishing;

namespace Mirevale.Editor;

/// <summary>Loads and saves the map, and lets the player test it.</summary>
public partial class MapEditor
{
    const string CameraKey = "CameraData";

    static readonly MapObjectType[] StartTypes =
        [MapObjectType.JumpStage, MapObjectType.RunStage, MapObjectType.VehicleStage, MapObjectType.LadderStage, MapObjectType.RagdollStage, MapObjectType.FunCannon];

    /// <summary>The editing session to resume when the player returns from a playtest.</summary>
    static (MapController Map, EditCommandStack History, UUID[] Selected)? _suspendedSession;

    /// <summary>How long the player has been working on the map, including playtests, in seconds.</summary>
    public float SessionTime => MapToLoadArgs!.SessionTime + (float)(Clock.RealNow - _sessionStartTime);

    /// <summary>Starts a playtest of the map as it is on screen, including unsaved changes.</summary>
    public async Task StartPlayTest()
    {
        if (!TryCanSaveMap())
            return;
        if (MapController.Content.IsDirty.Value)
            await CaptureThumbnail();   // the player may publish the map right after the playtest, which requires a current thumbnail
        StoreState();
        if (MapController.Content.IsDirty.Value)
            Autosave.SaveNow();
        _suspendedSession = (MapController, commandStack, [.. SelectedObjects.List.Select(static mapObject => mapObject.Id)]);
        Game.LoadAndPlayCustomMap(new() { FileId = MapController.Model.FileId, IsEditorPlaytest = true, SessionTime = SessionTime, IsImported = MapController.Model.Meta.IsImported }).Forget();
    }

    /// <summary>Returns whether a saved map has a stage players can start from.</summary>
    public static bool HasStart(TagCompound content) => content.GetList("Objects") is { } objects
        && Enumerable.Range(0, objects.Count).Any(i => objects[i] is TagCompound mapObject && StartTypes.Contains(mapObject.GetEnum<MapObjectType>("Type")));

    /// <summary>Returns whether the map has a stage players can start from. If not, explains that it can't be saved.</summary>
    public bool TryCanSaveMap()
    {
        if (Map.Objects.Exists(IsStartObject))
            return true;
        MessageScreen.Warning(MFormat.Localize("Screen.MapEditor.SaveError.Title"), MFormat.Localize("Screen.MapEditor.NeedsSpawnPoint"),
            [.. Game.contentManager.MapObjectInfos.Where(static info => StartTypes.Contains(info.Type)).Select(static info => info.Icon)], canCloseWithBackground: false);
        return false;
    }

    /// <summary>Saves the map. If this fails, tells the player why, and returns false.</summary>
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
        Autosave.SaveNow();   // update the backup, in case the game is killed before the backup is deleted
        try
        {
            await MapController.SaveDirty();
        }
        catch (Exception e)
        {
            _log.Error($"Can't save the map.\n{e}");
            MessageScreen.Error(MFormat.Localize("MapEditor.SaveFailed", RichText.Escape(e.Message)));
            return false;
        }
        await UnsavedChanges.Delete(MapController.Model.FileId);
        return true;
    }

    /// <summary>Saves the camera position, even if the player doesn't save the map.</summary>
    public Task SaveEditorStuff()
    {
        StoreView();
        return MapController.Editor.SaveToFile();
    }

    /// <summary>Leaves the editor and discards any unsaved changes.</summary>
    public async Task ExitEditor()
    {
        Game.Analytics.LogEventFromParameters("MapEditor_MapSessionEnd", new StatisticsParam("MapEditor_MapSessionTime", (int)SessionTime));
        await Autosave.Discard();
        await MapController.DiscardChanges();
        await FlowManager.ReturnToMap(MapController.Model.FileId);
    }

    /// <summary>Saves the new icon and returns to publishing the map. Leaves any other unsaved changes alone.</summary>
    async Task ExitWithIcon()
    {
        if (MapController.Icon.IsDirty.Value)
            await MapController.SaveMeta();   // the player has taken a new icon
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
        MapController.Content.HasUnreadData |= Map.IsIncomplete;
        if (history != null)
            Map.SelectObjects(_suspendedSession!.Value.Selected);
        _suspendedSession = null;
        if (isRecovered)
            UINotificationManager.inst.Create(MFormat.Localize("MapEditor.Recovered"), Color.White, "Default");
    }

    static bool IsStartObject(MapObject mapObject) => StartTypes.Contains(mapObject.Info.Type);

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
