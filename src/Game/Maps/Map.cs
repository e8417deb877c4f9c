using Mirevale.Maps.Objects;

namespace Mirevale.Maps;

/// <summary>A player-made map while it is shown: all objects in it, and the way from and to its file.</summary>
public partial class Map : Component
{
    const int CurrentMapFileFormatVersion = 1;

    /// <summary>More would be a file that somebody has made to do harm.</summary>
    const int MostObjects = 100_000, MostFigures = 300;

    /// <summary>The last one that was set up.</summary>
    public static Map? inst;

    readonly EngineLogger _log = new("Map");
    readonly Dictionary<UUID, MapObject> _byId = [];

    /// <summary>Two objects have had the same id.</summary>
    bool _hasTwins;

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
        _hasTwins = false;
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
            _log.Error($"MapObject type '{type}' not found!");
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

    /// <summary>The first created, if several have the id.</summary>
    public MapObject? GetByRef(UUID id) => _byId.GetValueOrDefault(id);

    public void RemoveAndDestroyObject(MapObject o)
    {
        OnEntityDisposing?.Invoke(o);
        Objects.Remove(o);
        if (GetByRef(o.Id) == o)
        {
            _byId.Remove(o.Id);
            if (_hasTwins && Objects.Find(other => other.Id == o.Id) is { } next)
                _byId.Add(next.Id, next);
        }
        o.DestroyObject();
    }

    /// <summary>Other keys of the compound stay.</summary>
    public TagCompound Serialize(TagCompound content) => Put(Objects.Select(static o => o.ToTag()), content);

    public static TagCompound Put(IEnumerable<TagCompound> tags, TagCompound content)
    {
        var objects = new TagList(TagType.Compound);
        foreach (TagCompound o in tags)
            objects.Add(o);
        content.SetTag("Objects", objects);
        content.SetInt("FormatVersion", CurrentMapFileFormatVersion);
        return content;
    }

    /// <summary>In place of what it holds. What was made before a failure stays.</summary>
    public void Deserialize(TagCompound content)
    {
        Clear();
        IsIncomplete = true;
        TagList objects = content.GetList("Objects") ?? new();
        _log.Info($"Deserialize Objects {objects.Count}");
        int figures = 0, leftOut = 0;
        for (int i = 0; i < objects.Count; i++)
        {
            var compound = (TagCompound)objects[i]!;
            bool isTooMany = i >= MostObjects || compound.GetEnum<MapObjectType>("Type") == MapObjectType.Stick && ++figures > MostFigures;
            if (isTooMany || CreateObject_FromTag(compound) == null)
                leftOut++;
        }
        if (leftOut > 0)
            _log.Error($"{leftOut} objects are left out.");
        IsIncomplete = leftOut > 0;
        Objects.ForEach(static o => o.OnAfterDeserializedAll());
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
            _hasTwins = true;
        if (Game.IsMapEditor)
            o.OnStartEditor();
        OnEntityCreated?.Invoke(o);
    }

    [AtStart]
    static void Forget() => inst = null;
}
