using System.IO.Compression;
using Mirevale.Data.Saving;
using Mirevale.Data.Streaming;
using Mirevale.Gameplay;
using Mirevale.Menus;
using Mirevale.Services.Links;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Maps.Storage;

/// <summary>Imports and exports maps as packages.</summary>
public partial class MapManager
{
    public static Guid? LastEditedMapId;   // the map most recently opened in the editor

    /// <summary>Packages that contain the map the player is editing. They have to wait until the editor closes, because importing them would replace the map.</summary>
    readonly List<MapImportRequest> _postponedImports = [];

    Task _importTask = Task.CompletedTask;

    /// <summary>Whether the game is importing a package it was asked to open.</summary>
    public bool IsImporting => !_importTask.IsCompleted;

    public enum MapStorageLocation { Main, Templates }

    public static Queue<MapImportRequest> MapsToImport { get; private set; } = [];   // oldest first

    static string TemplatesFolderPath => $"{StreamingAssetsHelper.CachePath}/Maps/Templates";

    /// <summary>Imports one package at a time. In the menu, waits until all dialogs are closed, because each import opens the map's page.</summary>
    public void OneSecondTick()
    {
        if (_importTask.IsCompleted && !(Game.IsMenu && ScreenManager.inst.HasDialog))
            (_importTask = CheckMapsToLoadFromAndroidPath()).Forget();
    }

    /// <summary>Imports a map and replaces any existing one with the same ID. Keeps a copy of the existing map if the player has edited it. If the package is invalid, throws without changing anything.</summary>
    /// <param name="expectedId">The only map ID to accept, or null to accept any.</param>
    public async Task<MapController> ImportFromBytes(byte[] data, MapStorageLocation targetImportLocation, Guid? expectedId = null)
    {
        bool isMain = targetImportLocation == MapStorageLocation.Main;
        string root = isMain ? GetMapsFolderPath : TemplatesFolderPath;
        Texture newIcon = DefaultMapIcon;
        (MapController map, Dictionary<string, byte[]> files) = await Worker.Run(() =>
        {
            Dictionary<string, byte[]> files = MapPackage.Unpack(data);
            Guid id = MapPackage.ReadMeta(files).FileId;
            if (id != (expectedId ?? id))
                throw new InvalidDataException("The package contains a different map.");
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

    /// <summary>Makes a copy of the map if the player has edited it since they imported it, even if they haven't saved the changes.</summary>
    async Task BackUpEdits(MapController map)
    {
        if (!map.Model.IsUnmodifiedImport || await UnsavedChanges.Exists(map.Model.FileId))
            await CreateNamedCopy(map);
    }

    /// <summary>Returns the ID for exported copies of a map. It's always the same, but differs from the map's own ID, so players who import their own package keep both maps.</summary>
    public static Guid GetDeterministicExportMapId(Guid sourceMapId) => Utils.GuidFromSeed($"{sourceMapId}");

    /// <summary>Saves the map, then returns its package and the path to write the package to.</summary>
    public async Task<(string Path, byte[] Package)> Pack(MapController map, MapPackArgs args)
    {
        await SaveEdits(map);
        return await Worker.Run(async () =>
        {
            MapController copy = await map.LoadSavedCopy();
            MetaModel meta = copy.Model.Meta;
            (meta.FileId, meta.CanEdit) = (GetDeterministicExportMapId(meta.FileId), meta.CanEdit && args.CanEdit);
            if (args.IsFileExport)
                (meta.FileId, meta.OnlineId, meta.IsPublished) = (GetDeterministicExportMapId(meta.FileId), 0, false);
            return (copy.GetMapPackedFilePath, MapPackage.Pack(copy.ToFiles()));
        });
    }

    /// <summary>Writes the map's package to a file.</summary>
    public async Task<MapPackResult> ExportToFile(MapController map, MapPackArgs args)
    {
        (string path, byte[] package) = await Pack(map, args);
        _log.Info($"PackToFile: {path}");
        await Files.Delete(path);   // if writing fails, players mustn't accidentally send the old package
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

    /// <summary>Saves all unsaved changes to the player's maps, which would otherwise be left behind when they sign out. Skips any map that can't be saved.</summary>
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
            map.Model.MarkEdited();   // otherwise, an imported map would still count as unmodified
            map.Meta.SetDirty(true);
        }
        await map.SaveDirty();
        if (wasUnsaved)
            await UnsavedChanges.Delete(map.Model.FileId);
    }

    /// <summary>Lets the player choose a package. Returns its path, or null if they cancel.</summary>
    public static Task<string?> PickImportFile() => ScreenUtils.ChooseFile("zip");

    /// <summary>Adds the last saved versions of the player's own maps to an archive. Leaves out unmodified imports, because players can get those again.</summary>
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

    /// <summary>Returns the files of all maps to keep when switching to another save: the save's own maps, and the unmodified imports already on this device.</summary>
    /// <param name="maps">The files of the save's own maps, by their path within the save.</param>
    public Task<Dictionary<string, byte[]>> MergeImportedMaps(IReadOnlyDictionary<string, byte[]> maps)
    {
        List<string> importedIds = [.. MapControllers.Except(OwnMaps).Select(static map => $"{map.Model.FileId}")];
        return Worker.Run(() =>
        {
            Dictionary<string, byte[]> mergedMaps = SaveFolder.ReadMaps(path => importedIds.Exists(path.Contains));
            foreach ((string path, byte[] bytes) in maps)
                mergedMaps[path] = bytes;
            return mergedMaps;
        });
    }

    /// <summary>If the game was started in the map scene with a package, imports and plays the map.</summary>
    async Task ImportForFirstScene()
    {
        if (Game.CurrentSceneName == Game.MapScene && await AndroidIntentHandler.TakeNextPackage() is { } opened && await TryImport(opened.Data ?? []) is { } map)
            GameSystem.mapLoadArgs = new() { FileId = map.Model.FileId, IsImported = true };
    }

    async Task CheckMapsToLoadFromAndroidPath()
    {
        if (CurrentlyEditedMapId == null)
        {
            foreach (MapImportRequest postponed in _postponedImports)
                MapsToImport.Enqueue(postponed);
            _postponedImports.Clear();
        }
        if (MapsToImport.TryDequeue(out MapImportRequest? request))
            await Import(request);
    }

    async Task Import(MapImportRequest request)
    {
        if (await ContainsEditedMap(request.Data))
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
            ShowImportMessage(MFormat.Localize("MapImportedScreen.Message", RichText.Escape(map.Model.Name ?? "")), () => ShowImportedMap(map.Model.FileId));
        else
            ShowImportMessage(MFormat.Localize("MapImportedScreen.Failed"));
    }

    /// <summary>Opens an imported map's page. Looks the map up again, because another import may have replaced it.</summary>
    void ShowImportedMap(Guid id)
    {
        if (TryGetMap(id, out MapController? map))
            FlowManager.ShowMap(map);
    }

    async Task<MapController?> TryImport(byte[] data, Guid? expectedId = null)
    {
        try
        {
            return await ImportFromBytes(data, MapStorageLocation.Main, expectedId);
        }
        catch (Exception e)
        {
            _log.Error($"Failed to import map file!\n{e}");
            return null;
        }
    }

    /// <summary>The ID of the map in the editor. Still set while the player is playtesting it.</summary>
    static Guid? CurrentlyEditedMapId => Game.IsMapEditor || GameSystem.mapLoadArgs is { IsEditorPlaytest: true } ? LastEditedMapId : null;

    static async Task<bool> ContainsEditedMap(byte[]? package) => CurrentlyEditedMapId is { } editedMapId && package is { Length: > 0 } && await Worker.Run(() => ReadMapId(package)) == editedMapId;

    /// <summary>Returns the ID of the map in a package, or null if the package is invalid.</summary>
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

    /// <summary>Shows the result of an import. Pauses the game unless the player is in the menu.</summary>
    static void ShowImportMessage(string message, Action? onClosed = null)
    {
        UIContainer notice = MessageScreen.OK(MFormat.Localize("MapImportedScreen.Title"), message, onClosed);
        if (!Game.IsMenu)
            Clock.Pause(notice);
    }

    [AtStart]
    static void ResetStatics() => MapsToImport = [];
}
