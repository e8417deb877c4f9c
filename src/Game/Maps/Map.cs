using Mirevale.Gameplay;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;
using Mirevale.Menus;

namespace Mirevale.Maps;

/// <summary>A player-made map while it is shown: all objects in it, and the way from and to its file.</summary>
public partial class Map : Component
{
    const int CurrentMapFileFormatVersion = 1;

    /// <summary>More would be a file that somebody has made to do harm.</summary>
    const int MaxObjects = 100_000, MaxFigures = 300, MaxReportedErrors = 100;

    /// <summary>In seconds: most maps are there after the first.</summary>
    const double InitialLoadTime = 0.25, LoadTimePerFrame = 0.01;

    /// <summary>The last one that was set up.</summary>
    public static Map? inst;

    internal readonly ResourceBudget LetterBudget = new("letters", 200_000), RungBudget = new("rungs", 10_000);

    readonly EngineLogger _log = new("Map");
    readonly Dictionary<UUID, MapObject> _byId = [];
    readonly HashSet<string> _reportedErrors = [];

    /// <summary>Two objects have had the same id.</summary>
    bool _hasDuplicateIds;

    public event Action<MapObject>? OnEntityCreated, OnEntityDisposing;

    /// <summary>In the order of their creation.</summary>
    public List<MapObject> Objects { get; } = [];

    /// <summary>Something of the last content that was read is not here: saving would lose it.</summary>
    public bool IsIncomplete { get; private set; }

    public void Init()
    {
        inst = this;
        Clear();
    }

    /// <summary>Forgets the objects and leaves them where they are.</summary>
    public void Clear()
    {
        Objects.Clear();
        _byId.Clear();
        _hasDuplicateIds = false;
    }

    public void OnStartGame() => Objects.ForEach(static o => o.OnStartGame());

    /// <summary>As its kind makes it.</summary>
    public MapObject CreateObject(SO_MapObjectInfo info, UUID id)
    {
        MapObject o = CreateStart(info);
        o.SetObjectRef(id);
        o.ApplyProperties();
        CreateEnd(o);
        return o;
    }

    /// <summary>Null for a kind that the game doesn't have.</summary>
    public MapObject? CreateObject_FromTag(TagCompound compound)
    {
        var type = compound.GetEnum<MapObjectType>("Type");
        if (Game.contentManager.MapObjectInfos.Find(info => info.Type == type) is not { } info)
        {
            ReportError($"MapObject type '{type}' not found!");
            return null;
        }
        MapObject o = CreateStart(info);
        try
        {
            o.ResetFromTag(compound);
        }
        catch
        {
            o.DestroyObject();
            throw;
        }
        CreateEnd(o);
        return o;
    }

    /// <summary>Each fault once: a file may have a hundred thousand of them.</summary>
    internal void ReportError(string message)
    {
        if (_reportedErrors.Count < MaxReportedErrors && _reportedErrors.Add(message))
            _log.Error(message);
    }

    /// <summary>The first created, if several have the id.</summary>
    public MapObject? GetByRef(UUID id) => _byId.GetValueOrDefault(id);

    public void RemoveAndDestroyObject(MapObject o)
    {
        OnEntityDisposing?.Invoke(o);
        Objects.Remove(o);
        if (GetByRef(o.Id) == o)
        {
            _byId.Remove(o.Id);
            if (_hasDuplicateIds && Objects.Find(other => other.Id == o.Id) is { } next)
                _byId.Add(next.Id, next);
        }
        o.DestroyObject();
    }

    /// <summary>Other keys of the compound stay.</summary>
    public TagCompound Serialize(TagCompound content) => WriteObjects(Objects.Select(static o => o.ToTag()), content);

    public static TagCompound WriteObjects(IEnumerable<TagCompound> tags, TagCompound content)
    {
        var objects = new TagList(TagType.Compound);
        foreach (TagCompound o in tags)
            objects.Add(o);
        content.SetTag("Objects", objects);
        content.SetInt("FormatVersion", CurrentMapFileFormatVersion);
        return content;
    }

    /// <summary>In place of what it holds. What was made before a failure stays. A large one is made in pieces, with a picture between, and fails if the player goes elsewhere meanwhile.</summary>
    public async Task Deserialize(TagCompound content)
    {
        if (!this.Exists())
            throw new OperationCanceledException();   // the window was closed while the files were read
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
            bool isTooMany = i >= MaxObjects || compound.GetEnum<MapObjectType>("Type") == MapObjectType.Stick && ++figureCount > MaxFigures;
            MapObject? created = isTooMany ? null : CreateObject_FromTag(compound);
            if (created != null && !Game.IsMapEditor && !overlapLimiter.TryAdd(created))   // in the editor nothing moves, and what somebody has built isn't lost
            {
                RemoveAndDestroyObject(created);
                created = null;
            }
            if (created == null)
                skippedCount++;
        }
        if (skippedCount > 0)
            _log.Error($"{skippedCount} objects are left out.");
        IsIncomplete = skippedCount > 0;
        Objects.ForEach(static o => o.OnAfterDeserializedAll());
    }

    static async Task ShowProgress(float fraction)
    {
        Game.ShowProgress(float.Lerp(Game.SceneLoadedProgress, 1, fraction));
        await After.Frame;
        if (InputSystem.GetKeyDown(InputAction.Back))
            FlowManager.ReturnToMap(Game.IsMapEditor ? MapManager.LastEditedMapId!.Value : GameSystem.mapLoadArgs!.FileId).Forget();
        if (Game.IsChangingScene)
            throw new OperationCanceledException();
    }

    MapObject CreateStart(SO_MapObjectInfo info)
    {
        MapObject o = info.TemplateRef.Asset!.Create<MapObject>();
        o.Setup(info);
        return o;
    }

    void CreateEnd(MapObject o)
    {
        Objects.Add(o);
        if (Game.IsMapEditor && _byId.ContainsKey(o.Id))
            o.SetObjectRef(UUID.New());   // or the player would handle the other one
        if (!_byId.TryAdd(o.Id, o))
            _hasDuplicateIds = true;
        if (Game.IsMapEditor)
            o.OnStartEditor();
        OnEntityCreated?.Invoke(o);
    }

    [AtStart]
    static void ResetStatics() => inst = null;
}
