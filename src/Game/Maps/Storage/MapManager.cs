using System.Diagnostics.CodeAnalysis;
using Mirevale.Core.Profiling;
using Mirevale.Online;

namespace Mirevale.Maps.Storage;

/// <summary>Manages the player-made maps on this device.</summary>
public partial class MapManager : Component
{
    public static MapManager inst;

    internal const string MapsFolder = "Maps";

    readonly EngineLogger _log = new("MapManager");
    readonly Dictionary<MapModel, MapController> _controllers = [];

    public event Action<Guid>? OnMapRemovedEvent;

    /// <summary>Raised after a map has been added, removed or renamed.</summary>
    public readonly Signal<Action> OnMapsChanged = new();

    public List<MapController> MapControllers => [.. _controllers.Values];

    /// <summary>All maps the player has made, and the imported ones they have edited.</summary>
    public List<MapController> OwnMaps => [.. _controllers.Values.Where(static map => !map.Model.IsUnmodifiedImport)];

    public static string GetMapsFolderPath => $"{Game.DataManager.DataDirectoryPath}/{MapsFolder}";

    internal static Texture DefaultMapIcon => Assets.Get<Texture>("Maps/new-map")!;

    /// <summary>The IDs of all maps in the player's save.</summary>
    static List<string> MapPaths => Game.Data.Content.MapPaths;

    public static string GetMapFolderPath(string id) => $"{GetMapsFolderPath}/{id}";

    public static Guid GenerateMapId() => Guid.NewGuid();

    public async Task InitAsync()
    {
        SectionProfiler.Begin("MapManager_Init");
        inst = this;
        await InitLoad();
        await ImportForFirstScene();
        SectionProfiler.End("MapManager_Init");
    }

    public MapController CreateControllerForMap(MapModel model, string mapsStoragePath) => new(model, $"{mapsStoragePath}/{model.FileId}");

    public void RegisterMapController(MapController controller)
    {
        string id = $"{controller.Model.FileId}";
        _log.Info($"Register {id}");
        _controllers.Add(controller.Model, controller);
        if (!MapPaths.Contains(id))
            MapPaths.Add(id);
        NotifyMapsChanged();
    }

    public void NotifyMapsChanged() => OnMapsChanged.Handlers?.Invoke();

    public bool TryGetMap(Guid id, [NotNullWhen(true)] out MapController? controller) =>
        (controller = _controllers.Values.FirstOrDefault(map => map.Model.FileId == id)) != null;

    public void RemoveMap(Guid id)
    {
        if (!TryGetMap(id, out MapController? map))
        {
            _log.Error($"Can't remove a map! No map with id '{id}' is found!");
            return;
        }
        Unregister(map);   // deletes unsaved changes first: if the game were killed in between, they would count as progress forever
        MapFolders.Delete(map.FolderPath);
    }

    public Task<MapController> CreateNewMap() => CreateNewMap(GenerateMapId(), MFormat.Localize("Map.DefaultName"));

    /// <summary>Creates and saves an empty map.</summary>
    public async Task<MapController> CreateNewMap(Guid id, string name)
    {
        var model = new MapModel(id) { Meta = { Name = name, Lang = Game.Language } };
        SetCreator(model.Meta);
        MapController map = CreateControllerForMap(model, GetMapsFolderPath);
        map.SetIcon(DefaultMapIcon);
        await SaveNewMap(map);
        return map;
    }

    /// <summary>Creates a copy that belongs to the player, as if they had just created it.</summary>
    public async Task<MapController> CreateMapCopy(MapController map)
    {
        MapModel model = (await map.LoadSavedCopy()).Model;
        (model.Meta.FileId, model.Meta.CanEdit, model.Meta.IsPublished) = (GenerateMapId(), true, false);
        (model.Meta.IsImported, model.Meta.ImportDate) = (false, null);   // otherwise, the player's cloud save would leave out the copy
        model.Meta.CreationDate = model.Meta.LastEditDate = Clock.UtcNow;
        SetCreator(model.Meta);
        MapController copy = CreateControllerForMap(model, GetMapsFolderPath);
        await SaveNewMap(copy);
        return copy;
    }

    /// <summary>Creates a copy with a name that marks it as a copy. Includes unsaved changes.</summary>
    public async Task<MapController> CreateNamedCopy(MapController map)
    {
        MapController copy = await CreateMapCopy(map);
        string suffix = $" {MFormat.Localize("Map.Copy.Prefix")}";
        copy.Model.Meta.Name = NetworkUtils.ToOneLine(map.Model.Name, GameCommon.MaxMapNameLength - suffix.Length) + suffix;
        await copy.Meta.SaveToFile();
        if (await UnsavedChanges.Exists(map.Model.FileId))
            await UnsavedChanges.Copy(map.Model.FileId, copy.Model.FileId);
        NotifyMapsChanged();
        return copy;
    }

    /// <summary>Loads the minimum needed to list the map by name.</summary>
    public static Task LoadMapEssentials(MapController map) => map.Meta.LoadFromFile();

    public static Task PrepareMapsForShowingInList(MapController map) => map.Icon.LoadFromFile();

    protected override void OnDestroyed()
    {
        foreach (MapController map in _controllers.Values)
            map.Dispose();
    }

    /// <summary>Finds all maps on this device and loads their metadata. Adds any that are missing from the player's save, in case the save is older or the game was killed right after they were created.</summary>
    async Task InitLoad()
    {
        string root = GetMapsFolderPath;
        Dictionary<string, MapController> foundMaps = await Worker.Run(async () =>
        {
            var maps = new Dictionary<string, MapController>();
            foreach (string id in await MapFolders.FindMapIds(root))
                maps.Add(id, await Load(id, root));
            return maps;
        });
        foreach (string missingId in MapPaths.Except(foundMaps.Keys).ToList())
            SkipMissingMap(missingId);
        foreach (string id in MapPaths.Union(foundMaps.Keys).ToList())
            if (foundMaps.GetValueOrDefault(id) is { } map)
                RegisterMapController(map);
    }

    void SkipMissingMap(string entry)
    {
        bool isId = Guid.TryParse(entry, out _);
        _log.Info($"Skipping loading map '{entry}' from Content.MapPaths - {(isId ? "file 'Meta.json' does not exist!" : "provided ID is not a guid!")}");
        if (isId)
            MapPaths.Remove(entry);
    }

    /// <summary>Loads a map's metadata. If it's damaged, replaces it with a new map's, because the rest of the map may still be intact.</summary>
    async Task<MapController> Load(string id, string root)
    {
        MapController map = CreateControllerForMap(new MapModel(Guid.Parse(id)) { Meta = { Name = MFormat.Localize("Map.DefaultName") } }, root);
        try
        {
            await LoadMapEssentials(map);
        }
        catch (Exception e)
        {
            _log.Error($"Replacing the metadata of map '{id}', because its 'Meta.json' can't be read: {e.Message}");
            await map.Meta.SaveToFile();
        }
        return map;
    }

    void Unregister(MapController map)
    {
        _controllers.Remove(map.Model);
        map.Dispose();
        UnsavedChanges.Delete(map.Model.FileId).Forget();
        MapPaths.Remove($"{map.Model.FileId}");
        OnMapRemovedEvent?.Invoke(map.Model.FileId);
        NotifyMapsChanged();
    }

    async Task SaveNewMap(MapController map)
    {
        map.MarkAllDirty();
        await map.SaveDirty();
        RegisterMapController(map);
    }

    static void SetCreator(MetaModel meta)
    {
        PlayerModel? player = Network.ApiClient?.PlayerManager.Current;
        (meta.CreatorId, meta.CreatorUsername) = (player?.Id ?? PlayerModel.NoneId, player?.Username);
    }
}
