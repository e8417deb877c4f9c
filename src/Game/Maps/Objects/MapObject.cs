using Mirevale.Maps.Properties;

namespace Mirevale.Maps.Objects;

/// <summary>Something that a player has put into a map: it stands on the object that it sets up, and keeps what he can change about it.</summary>
public abstract partial class MapObject : Component, ITagSerializable
{
    /// <summary>Seen only in the editor, where the player handles what has no looks of its own.</summary>
    public SceneObject[] EditorMarks = [];

    /// <summary>They lie around it or on it: how large it is, and where a player picks it, doesn't depend on them.</summary>
    public Visual[] IgnoreBounds = [];

    public bool DisplaySortingOrder, DisplayHasCollision, DisplayColor;
    public (int Min, int Max) SortingOrderLimits = (-2000, 4000);

    /// <summary>White is as drawn.</summary>
    public Engine.Color StartColor = Engine.Color.White;
    public HSVA ColorFlags = HSVA.Full;

    readonly List<Property> _properties = [];

    /// <summary>Told around each edit of one of its properties.</summary>
    public event Action<MapObject, EditStage>? OnEdit;

    /// <summary>What the map knows it by.</summary>
    public UUID Id { get; private set; }

    public SO_MapObjectInfo Info { get; private set; }

    public PropertyBool IsFlipped { get; private set; }
    public PropertyInt? SortingOrder { get; private set; }
    public PropertyBool? HasCollision { get; private set; }
    public PropertyColor? Color { get; private set; }

    /// <summary>In the order in which they are stored and shown.</summary>
    public IReadOnlyList<Property> Properties => _properties;

    /// <summary>Where it stands since the last finished move.</summary>
    public MReactiveProperty<TransformData> TData { get; private set; }

    /// <summary>From the start of the editor to the start of play.</summary>
    protected bool IsEditorMode { get; private set; }

    public void Setup(SO_MapObjectInfo info) => Info = info;

    public void SetObjectRef(UUID id) => Id = id;

    public void ResetFromTag(TagCompound compound)
    {
        Read(compound);
        ApplyProperties();
    }

    public virtual void SetPosition(Vector2 position) => Object.Position = position;

    /// <summary>The editor's world stands still, but one sees what burns.</summary>
    public virtual void OnStartEditor()
    {
        IsEditorMode = true;
        ShowMarks(true);
        GetAllInChildren<Particles>(includeInactive: true).ForEach(static each => each.InRealTime = true);
    }

    public virtual void OnStartGame()
    {
        IsEditorMode = false;
        ShowMarks(false);
    }

    /// <summary>While it is on, the map is seen as in play.</summary>
    public virtual void OnEditorScreenshotMode(bool enable) => ShowMarks(!enable);

    /// <summary>All objects of the map are there, so it can look for the others.</summary>
    public virtual void OnAfterDeserializedAll()
    {
    }

    /// <summary>It was made after another one, which may still be there.</summary>
    public virtual void OnCopied()
    {
    }

    public void DestroyObject()
    {
        OnDisposing();
        Object.Destroy();
    }

    protected override void OnCreated()
    {
        CacheParts();
        TData = new(Object.GetData(TransformData.Space.Global));
        OnInit();
        TData.Subscribe(OnTransformDataChange, callOnSubscribe: true);
    }

    /// <summary>Creates its properties. Those of all objects come first.</summary>
    protected virtual void OnInit()
    {
        IsFlipped = CreateProperty(new PropertyBool("Flipped", false), Property.ShouldDisplayFalse);
        if (DisplaySortingOrder)
            SortingOrder = CreateProperty(new PropertyInt("SortingOrder", 0, SortingOrderLimits));
        if (DisplayHasCollision)
            HasCollision = CreateProperty(new PropertyBool("HasCollision", Array.Exists(_colliders, static collider => collider.Enabled)));
        if (DisplayColor)
            Color = CreateProperty(new PropertyColor("Color", StartColor, ColorFlags));
    }

    protected T CreateProperty<T>(T property, Func<bool>? isShown = null) where T : Property
    {
        property.OnEdit += OnPropertyEdit;
        property.ShouldDisplayInEditor = isShown ?? Property.ShouldDisplayTrue;
        _properties.Add(property);
        return property;
    }

    /// <summary>What it changes is part of the same edit.</summary>
    protected virtual void OnPropertyEditEnd(Property property)
    {
    }

    /// <summary>The first call comes with its creation.</summary>
    protected virtual void OnTransformDataChange(TransformData before, TransformData after)
    {
    }

    protected virtual void OnDisposing()
    {
    }

    /// <summary>The end is announced last: what follows from an edit lies between its two stages.</summary>
    void OnPropertyEdit(Property property, EditStage stage)
    {
        if (stage == EditStage.End)
        {
            OnPropertyEditEnd(property);
            ApplyProperties();
        }
        OnEdit?.Invoke(this, stage);
    }

    void ShowMarks(bool show)
    {
        foreach (SceneObject mark in EditorMarks)
            mark.Active = show;
    }
}
