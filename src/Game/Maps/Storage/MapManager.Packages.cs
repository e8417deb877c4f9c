using System.IO.Compression;
using Mirevale.Data.Saving;
using Mirevale.Data.Streaming;
using Mirevale.Gameplay;
using Mirevale.Menus;
using Mirevale.Services.Links;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Maps.Storage;

/// <summary>Maps that come and go as packages.</summary>
public partial class MapManager
{
    /// <summary>The map that the editor was opened with last.</summary>
    public static Guid? LastEditedMapId;

    /// <summary>Packages of the map in the editor. What the player is just building would otherwise be another map.</summary>
    readonly List<MapImportRequest> _postponedImports = [];

    Task _import = Task.CompletedTask;

    /// <summary>A package that was handed over from outside is just taken in.</summary>
    public bool IsImporting => !_import.IsCompleted;

    public enum MapStorageLocation { Main, Templates }

    /// <summary>Oldest first.</summary>
    public static Queue<MapImportRequest> MapsToImport { get; private set; } = [];

    static string TemplatesFolderPath => $"{StreamingAssetsHelper.CachePath}/Maps/Templates";

    /// <summary>One package a second, and one after the other. In the menu each leads to its map's page, and so waits until he has answered what he is asked.</summary>
    public void OneSecondTick()
    {
        if (_import.IsCompleted && !(Game.IsMenu && ScreenManager.inst.HasDialog))
            (_import = CheckMapsToLoadFromAndroidPath()).Forget();
    }

    /// <summary>Takes the place of a map with the same id, of which a copy stays if the player has built on it. What can't be used fails before anything is touched.</summary>
    /// <param name="expected">The only map that it may bring.</param>
    public async Task<MapController> ImportFromBytes(byte[] data, MapStorageLocation targetImportLocation, Guid? expected = null)
    {
        bool isMain = targetImportLocation == MapStorageLocation.Main;
        string root = isMain ? GetMapsFolderPath : TemplatesFolderPath;
        Texture newIcon = DefaultMapIcon;
        (MapController map, Dictionary<string, byte[]> files) = await Worker.Run(() =>
        {
            Dictionary<string, byte[]> files = MapPackage.Unpack(data);
            Guid id = MapPackage.ReadMeta(files).FileId;
            if (id != (expected ?? id))
                throw new InvalidDataException("The package holds another map.");
            MapController map = CreateControllerForMap(new MapModel(id), root);
            map.LoadFromFiles(files);
            if (isMain)
                map.Model.MarkImported();
            map.Model.Meta.ShortenTexts();
            using (Texture? icon = Texture.Decode(map.Model.Icon.Data, GameCommon.MaxPictureSide))
                if (icon == null)
                    map.SetIcon(newIcon);
            (files[MapFiles.Meta], files[MapFiles.Icon]) = (map.Meta.SerializeToBytes(), map.Icon.SerializeToBytes());
            return (map, files);
        });
        if (isMain && TryGetMap(map.Model.FileId, out MapController? existing))
            await BackUpEdits(existing);
        await MapFolders.Replace(map.FolderPath, files);
        if (!isMain)
            return map;

        if (TryGetMap(map.Model.FileId, out existing))
            Unregister(existing);
        RegisterMapController(map);
        return map;
    }

    /// <summary>What the player has built since the map came, saved or not.</summary>
    async Task BackUpEdits(MapController map)
    {
        if (!map.Model.IsUnmodifiedImport || await UnsavedChanges.Exists(map.Model.FileId))
            await CreateNamedCopy(map);
    }

    /// <summary>A package has an id of its own, the same for every export of a map: whoever gets one back keeps his map beside it.</summary>
    public static Guid GetDeterministicExportMapId(Guid sourceMapId) => Utils.GuidFromSeed($"{sourceMapId}");

    /// <summary>The map's package, with all that is unsaved so far, and where it lies until it is sent.</summary>
    public async Task<(string Path, byte[] Package)> Pack(MapController map, MapPackArgs args)
    {
        await SaveEdits(map);
        return await Worker.Run(async () =>
        {
            MapController copy = await map.LoadSavedCopy();
            MetaModel meta = copy.Model.Meta;
            (meta.FileId, meta.CanEdit) = (GetDeterministicExportMapId(meta.FileId), meta.CanEdit && args.CanEdit);
            if (args.IsFile)
                (meta.FileId, meta.OnlineId, meta.IsPublished) = (GetDeterministicExportMapId(meta.FileId), 0, false);
            return (copy.GetMapPackedFilePath, MapPackage.Pack(copy.ToFiles()));
        });
    }

    /// <summary>Writes the package there.</summary>
    public async Task<MapPackResult> ExportToFile(MapController map, MapPackArgs args)
    {
        (string path, byte[] package) = await Pack(map, args);
        _log.Info($"PackToFile: {path}");
        await Files.Delete(path);   // if this one can't be written, nobody shall send an older one in its place
        try
        {
            await Files.Write(path, package);
            return new(MapPackResult.PackResult.Success, path);
        }
        catch (Exception e)
        {
            _log.Error($"Error writing to file! {e}");
            return new(MapPackResult.PackResult.None, path);
        }
    }

    /// <summary>What the player has built and not saved, on any of his maps: it would stay behind when he signs out. One that can't be saved doesn't hold him up.</summary>
    public async Task SaveAllEdits()
    {
        foreach (MapController map in MapControllers)
            try
            {
                if (await UnsavedChanges.Exists(map.Model.FileId))
                {
                    await UnsavedChanges.Recover(map);
                    await SaveEdits(map);
                }
            }
            catch (Exception e)
            {
                _log.Error($"Map '{map.Model.FileId}' can't be saved: {e.Message}");
            }
    }

    static async Task SaveEdits(MapController map)
    {
        bool wasUnsaved = map.HasUnsavedWork;
        if (wasUnsaved)
        {
            map.Model.MarkEdited();   // or a map that he has from somebody would count as it came
            map.Meta.SetDirty(true);
        }
        await map.SaveDirty();
        if (wasUnsaved)
            await UnsavedChanges.Delete(map.Model.FileId);
    }

    /// <summary>The path of a package that the player chooses, null if he has none.</summary>
    public static Task<string?> PickImportFile() => ScreenUtils.ChooseFile("zip");

    /// <summary>Adds the player's own maps to an archive, as they were last saved, beside the main thread. Those that are as he got them can be had again.</summary>
    public Task SerializeLocalMapsToZipStream(ZipArchive archive)
    {
        List<MapController> maps = OwnMaps;
        return Worker.Run(async () =>
        {
            foreach (MapController map in maps)
                foreach (DataStorageBase file in map.DataStorages)
                    archive.Add($"{MapsFolder}/{map.Model.FileId}/{file.FileNameWithExtension}", await file.ReadFile() ?? file.SerializeToBytes(),
                        file is DataStorage_Image ? CompressionLevel.NoCompression : CompressionLevel.SmallestSize);
        });
    }

    /// <summary>What lies in the place of all maps here once another save is played: its own maps, and those that the player has here from others.</summary>
    /// <param name="maps">The files of its own, by their paths in the save.</param>
    public Task<Dictionary<string, byte[]>> MergeImportedMaps(IReadOnlyDictionary<string, byte[]> maps)
    {
        List<string> imported = [.. MapControllers.Except(OwnMaps).Select(static map => $"{map.Model.FileId}")];
        return Worker.Run(() =>
        {
            Dictionary<string, byte[]> all = SaveFolder.ReadMaps(path => imported.Exists(path.Contains));
            foreach ((string path, byte[] bytes) in maps)
                all[path] = bytes;
            return all;
        });
    }

    /// <summary>Whoever starts the program in the scene of maps names the package that he wants to play.</summary>
    async Task ImportForFirstScene()
    {
        if (Game.CurrentSceneName == Game.MapScene && await AndroidIntentHandler.TakeOpenedPackage() is { } opened && await TryImport(opened.Data ?? []) is { } map)
            GameSystem.mapLoadArgs = new() { FileId = map.Model.FileId, IsImported = true };
    }

    async Task CheckMapsToLoadFromAndroidPath()
    {
        if (CurrentlyEditedMapId == null)
        {
            foreach (MapImportRequest waiting in _postponedImports)
                MapsToImport.Enqueue(waiting);
            _postponedImports.Clear();
        }
        if (MapsToImport.TryDequeue(out MapImportRequest? request))
            await Import(request);
    }

    async Task Import(MapImportRequest request)
    {
        if (await IsOfEditedMap(request.Data))
        {
            _postponedImports.Add(request);
            return;
        }
        _log.Info($"CheckMapsToLoadFromAndroidPath {MapsToImport.Count}");
        if (request.Data is not { Length: > 0 } data)
        {
            _log.Error("Failed to import map from request! Data byte[] is null or empty");
            ShowImportMessage(MFormat.Localize("MapImportedScreen.MapImportedScreen.FailedToLoadFile"));
            return;
        }
        OverlayUI.inst.EnableOverlayTextScreen(true, MFormat.Localize("OverlayText.ImportingMap"));
        MapController? map = await TryImport(data);
        OverlayUI.inst.EnableOverlayTextScreen(false, null);
        if (map != null)
            ShowImportMessage(MFormat.Localize("MapImportedScreen.Message", RichText.Escape(map.Model.Name ?? "")), () => ShowMap(map.Model.FileId));
        else
            ShowImportMessage(MFormat.Localize("MapImportedScreen.Failed"));
    }

    /// <summary>It may have come once more meanwhile.</summary>
    void ShowMap(Guid id)
    {
        if (TryGetMap(id, out MapController? map))
            FlowManager.ShowMap(map);
    }

    async Task<MapController?> TryImport(byte[] data, Guid? expected = null)
    {
        try
        {
            return await ImportFromBytes(data, MapStorageLocation.Main, expected);
        }
        catch (Exception e)
        {
            _log.Error($"Failed to import map file!\n{e}");
            return null;
        }
    }

    /// <summary>The map in the editor, also while the player tries it.</summary>
    static Guid? CurrentlyEditedMapId => Game.IsMapEditor || GameSystem.mapLoadArgs is { IsEditorPlaytest: true } ? LastEditedMapId : null;

    static async Task<bool> IsOfEditedMap(byte[]? package) => CurrentlyEditedMapId is { } edited && package is { Length: > 0 } && await Worker.Run(() => ReadMapId(package)) == edited;

    /// <summary>Null if there is no map in it.</summary>
    static Guid? ReadMapId(byte[] package)
    {
        try
        {
            return MapPackage.ReadMeta(MapPackage.Unpack(package)).FileId;
        }
        catch (Exception)
        {
            return null;
        }
    }

    /// <summary>Whoever plays can read it in peace; the menu doesn't stand still for it.</summary>
    static void ShowImportMessage(string message, Action? onClosed = null)
    {
        UIContainer notice = MessageScreen.OK(MFormat.Localize("MapImportedScreen.Title"), message, onClosed);
        if (!Game.IsMenu)
            Clock.Pause(notice);
    }

    [AtStart]
    static void ResetStatics() => MapsToImport = [];
}
