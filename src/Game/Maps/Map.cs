using Mirevale.Gameplay;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;
using Mirevale.Menus;

namespace Mirevale.Maps;

/// <summary>A player-made map in the current scene. Creates, loads and saves its objects.</summary>
public partial class Map : Component
{
    const int CurrentMapFileFormatVersion = 1;
    const int MaxObjects = 100_000, MaxFigures = 300, MaxReportedErrors = 100;   // far more than a map needs; malicious files could contain millions
    const double InitialLoadTime = 0.25,   // seconds; long enough to load most maps in a single frame
        LoadTimePerFrame = 0.01;   // seconds

    public static Map? inst;   // the map set up most recently

    internal readonly ResourceBudget LetterBudget = new("letters", 200_000), RungBudget = new("rungs", 10_000);

    readonly EngineLogger _log = new("Map");
    readonly Dictionary<UUID, MapObject> _objectsById = [];
    readonly HashSet<string> _reportedErrors = [];

    bool _hasDuplicateIds;

    public event Action<MapObject>? OnEntityCreated, OnEntityDisposing;

    public List<MapObject> Objects { get; } = [];   // in the order they were first created

    /// <summary>Whether parts of the map couldn't be loaded. Saving the map would lose those parts.</summary>
    public bool IsIncomplete { get; private set; }

    public void Init()
    {
        inst = this;
        Clear();
    }

    /// <summary>Forgets the objects without destroying them.</summary>
    public void Clear()
    {
        Objects.Clear();
        _objectsById.Clear();
        _hasDuplicateIds = false;
    }

    public void OnStartGame() => Objects.ForEach(static mapObject => mapObject.OnStartGame());

    /// <summary>Creates an object with its type's default properties.</summary>
    public MapObject CreateObject(SO_MapObjectInfo info, UUID id)
    {
        MapObject mapObject = CreateStart(info);
        mapObject.SetObjectRef(id);
        mapObject.ApplyProperties();
        CreateEnd(mapObject);
        return mapObject;
    }

    /// <summary>Creates an object from saved data. Returns null if its type is unknown.</summary>
    public MapObject? CreateObject_FromTag(TagCompound compound)
    {
        var type = compound.GetEnum<MapObjectType>("Type");
        if (Game.contentManager.MapObjectInfos.Find(info => info.Type == type) is not { } info)
        {
            ReportError($"MapObject type '{type}' not found!");
            return null;
        }
        MapObject mapObject = CreateStart(info);
        try
        {
            mapObject.ResetFromTag(compound);
        }
        catch
        {
            mapObject.DestroyObject();
            throw;
        }
        CreateEnd(mapObject);
        return mapObject;
    }

    /// <summary>Logs an error, but only once, because a broken file can cause the same error thousands of times.</summary>
    internal void ReportError(string message)
    {
        if (_reportedErrors.Count < MaxReportedErrors && _reportedErrors.Add(message))
            _log.Error(message);
    }

    /// <summary>Returns the object with this ID. If several objects share the ID, returns the oldest.</summary>
    public MapObject? GetByRef(UUID id) => _objectsById.GetValueOrDefault(id);

    public void RemoveAndDestroyObject(MapObject mapObject)
    {
        OnEntityDisposing?.Invoke(mapObject);
        Objects.Remove(mapObject);
        if (GetByRef(mapObject.Id) == mapObject)
        {
            _objectsById.Remove(mapObject.Id);
            if (_hasDuplicateIds && Objects.Find(other => other.Id == mapObject.Id) is { } duplicate)
                _objectsById.Add(duplicate.Id, duplicate);
        }
        mapObject.DestroyObject();
    }

    /// <summary>Writes all objects to <paramref name="content"/> and leaves its other data alone.</summary>
    public TagCompound Serialize(TagCompound content) => WriteObjects(Objects.Select(static mapObject => mapObject.ToTag()), content);

    public static TagCompound WriteObjects(IEnumerable<TagCompound> tags, TagCompound content)
    {
        var objects = new TagList(TagType.Compound);
        foreach (TagCompound mapObject in tags)
            objects.Add(mapObject);
        content.SetTag("Objects", objects);
        content.SetInt("FormatVersion", CurrentMapFileFormatVersion);
        return content;
    }

    /// <summary>Creates the objects in <paramref name="content"/>. Takes several frames for large maps, and throws if the player leaves in the meantime.</summary>
    public async Task Deserialize(TagCompound content)
    {
        if (!this.Exists())
            throw new OperationCanceledException();   // the game was closed while it was reading the files
        Clear();
        IsIncomplete = true;
        TagList objects = content.GetList("Objects") ?? new();
        _log.Info($"Deserialize Objects {objects.Count}");
        int figureCount = 0, skippedCount = 0;
        var overlapLimiter = new OverlapLimiter();
        double frameDeadline = Clock.PreciseNow + InitialLoadTime;
        for (int i = 0; i < objects.Count; i++)
        {
            if (Clock.PreciseNow >= frameDeadline)
            {
                await ShowProgress((float)i / objects.Count);
                frameDeadline = Clock.PreciseNow + LoadTimePerFrame;
            }
            var compound = (TagCompound)objects[i]!;
            bool exceedsLimit = i >= MaxObjects || compound.GetEnum<MapObjectType>("Type") == MapObjectType.Stick && ++figureCount > MaxFigures;
            MapObject? created = exceedsLimit ? null : CreateObject_FromTag(compound);
            if (created != null && !Game.IsMapEditor && !overlapLimiter.TryAdd(created))   // the editor keeps overlapping objects, because nothing moves there and players mustn't lose what they have built
            {
                RemoveAndDestroyObject(created);
                created = null;
            }
            if (created == null)
                skippedCount++;
        }
        if (skippedCount > 0)
            _log.Error($"Skipped {skippedCount} objects that are invalid or exceed a limit.");
        IsIncomplete = skippedCount > 0;
        Objects.ForEach(static mapObject => mapObject.OnAfterDeserializedAll());
    }

    static async Task ShowProgress(float fraction)
    {
        Game.ShowLoadingProgress(float.Lerp(Game.SceneLoadedProgress, 1, fraction));
        await After.Frame;
        if (InputSystem.GetKeyDown(InputAction.Back))
            FlowManager.ReturnToMap(Game.IsMapEditor ? MapManager.LastEditedMapId!.Value : GameSystem.mapLoadArgs!.FileId).Forget();
        if (Game.IsChangingScene)
            throw new OperationCanceledException();
    }

    MapObject CreateStart(SO_MapObjectInfo info)
    {
        MapObject mapObject = info.TemplateRef.Asset!.Create<MapObject>();
        mapObject.Setup(info);
        return mapObject;
    }

    void CreateEnd(MapObject mapObject)
    {
        Objects.Add(mapObject);
        if (Game.IsMapEditor && _objectsById.ContainsKey(mapObject.Id))
            mapObject.SetObjectRef(UUID.New());   // otherwise, editing this object could change the other one with the same ID
        if (!_objectsById.TryAdd(mapObject.Id, mapObject))
            _hasDuplicateIds = true;
        if (Game.IsMapEditor)
            mapObject.OnStartEditor();
        OnEntityCreated?.Invoke(mapObject);
    }

    [AtStart]
    static void ResetStatics() => inst = null;
}
