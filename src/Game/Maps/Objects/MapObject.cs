using Mirevale.Maps.Properties;

namespace Mirevale.Maps.Objects;

/// <summary>An object the player has placed in a map. Configures the scene object it's attached to, and stores the properties the player can edit.</summary>
public abstract partial class MapObject : Component, ITagSerializable
{
    /// <summary>Markers that are only visible in the editor, so players have something to click if the object itself is invisible.</summary>
    public SceneObject[] Markers = [];

    /// <summary>Visuals that don't count towards the object's bounds and can't be clicked.</summary>
    public Visual[] IgnoreBounds = [];

    public bool DisplaySortingOrder, DisplayHasCollision, DisplayColor;
    public (int Min, int Max) SortingOrderLimits = (-2000, 4000);
    public Engine.Color StartColor = Engine.Color.White;   // white leaves the object's colours unchanged
    public HSVA ColorFlags = HSVA.Full;

    readonly List<Property> _properties = [];

    /// <summary>Raised before and after each edit of a property.</summary>
    public event Action<MapObject, EditStage>? OnEdit;

    public UUID Id { get; private set; }
    public SO_MapObjectInfo Info { get; private set; }
    public PropertyBool IsFlipped { get; private set; }
    public PropertyInt? SortingOrder { get; private set; }
    public PropertyBool? HasCollision { get; private set; }
    public PropertyColor? Color { get; private set; }

    public IReadOnlyList<Property> Properties => _properties;   // in the order they are saved and shown

    /// <summary>The transform after the last completed move.</summary>
    public MReactiveProperty<TransformData> TData { get; private set; }

    /// <summary>Whether the map is being edited rather than played.</summary>
    protected bool IsEditorMode { get; private set; }

    public void Setup(SO_MapObjectInfo info) => Info = info;

    public void SetObjectRef(UUID id) => Id = id;

    public void ResetFromTag(TagCompound compound)
    {
        Read(compound);
        ApplyProperties();
    }

    public virtual void SetPosition(Vector2 position) => Object.Position = position;

    /// <summary>Called when the object has been created in the editor. Game time is paused there, so effects such as fire are animated in real time.</summary>
    public virtual void OnStartEditor()
    {
        IsEditorMode = true;
        ShowMarkers(true);
        GetAllInChildren<Particles>(includeInactive: true).ForEach(static particles => particles.InRealTime = true);
    }

    public virtual void OnStartGame()
    {
        IsEditorMode = false;
        ShowMarkers(false);
    }

    /// <summary>Hides the object's markers so the map looks the way it does in play, or shows them again.</summary>
    public virtual void OnEditorScreenshotMode(bool enable) => ShowMarkers(!enable);

    /// <summary>Called when all objects in the map have been loaded and can find each other.</summary>
    public virtual void OnAfterDeserializedAll()
    {
    }

    /// <summary>Called when the object has been created as a copy of another one, which may or may not still exist.</summary>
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

    /// <summary>Creates the object's properties, starting with those all objects have.</summary>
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

    /// <summary>Called after a property has been edited. Any further changes made here are part of the same edit.</summary>
    protected virtual void OnPropertyEditEnd(Property property)
    {
    }

    /// <summary>Called when the object is created, and after each completed move.</summary>
    protected virtual void OnTransformDataChange(TransformData before, TransformData after)
    {
    }

    protected virtual void OnDisposing()
    {
    }

    /// <summary>Reports an edit. The end of an edit is reported last, so that all changes it causes are part of the same edit.</summary>
    void OnPropertyEdit(Property property, EditStage stage)
    {
        if (stage == EditStage.End)
        {
            OnPropertyEditEnd(property);
            ApplyProperties();
        }
        OnEdit?.Invoke(this, stage);
    }

    void ShowMarkers(bool show)
    {
        foreach (SceneObject marker in Markers)
            marker.Active = show;
    }
}
