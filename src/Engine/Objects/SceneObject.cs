using System.Collections;
using System.Numerics;

namespace Engine;

/// <summary>
/// An object in a scene, with a name, a transform, children and components. None of its code runs until it or one of its ancestors is added to a scene.
/// </summary>
public sealed partial class SceneObject : Destroyable, IEnumerable
{
    static int _lastId;
    readonly List<SceneObject> _children = [];
    readonly List<Component> _components = [];
    SpawnBatch? _batch;
    bool _active, _isPersistent;

    public SceneObject(string name = "Object", Vector2 position = default, float angle = 0, Vector2? scale = null, bool flipped = false, bool active = true, string? layer = null)
    {
        Name = name;
        Layer = layer is null ? 0 : Layers.GetNumber(layer);
        _local = new(position, angle, flipped, scale ?? Vector2.One);
        _active = ActiveInScene = active;
    }

    public readonly int Id = ++_lastId;
    public string Name;
    public string Tag = "";

    /// <summary>The number of the object's layer, from 0 to 31. The layer table defines which layers collide.</summary>
    public int Layer { get; set { field = value; NotifyPhysics(); } }

    /// <summary>The template the object was built from, together with its children. Null on the children, unless they have templates of their own.</summary>
    public Template? Template { get; internal set; }

    /// <summary>The scene the object is in. Null until it is added to one.</summary>
    public Scene? Scene { get; private set; }
    public SceneObject? Parent { get; private set; }
    public ObjectList Children => new(_children);
    public override string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>Whether the object itself is switched on. An ancestor may still be off: see <see cref="ActiveInScene"/>.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (value == _active)
                return;
            _active = value;
            RefreshActive();
            InvalidateLayout();
        }
    }

    /// <summary>Whether the object and all its ancestors are active.</summary>
    public bool ActiveInScene { get; private set; }

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            InvalidateLayout();
        }
    }

    public T Add<T>(T component) where T : Component
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"Can't add anything to {Path}, because it is destroyed.");
        component.Attach(this);
        _components.Add(component);
        if (component is UiRect rect)
            Rect = rect;
        InvalidateLayout();
        if (_batch is null)
            return component;
        component.UpdateActive();
        _batch.Add(component);
        component.CallEnabledHooks();
        return component;
    }

    public SceneObject Add(SceneObject child)
    {
        child.SetParent(this, keepWorldTransform: false);
        return child;
    }

    /// <summary>
    /// Moves the object below a parent. If the parent is null, the object becomes a root of its scene, or of the persistent scene if it was made persistent.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorldTransform = true) =>
        Reparent(parent is not null ? parent.Scene : _isPersistent ? Scenes.Persistent : Scene, parent, keepWorldTransform);

    /// <summary>Moves the object to the persistent scene, which is never unloaded. It returns there whenever it is detached from a parent.</summary>
    public void MakePersistent() => Scenes.Persistent.Add(this);

    public override void Destroy()
    {
        if (IsDestroyed)
            return;
        InvalidateLayout();
        Siblings?.Remove(this);
        MarkDestroyed();
        foreach (Component c in Walk.LeavesFirst(this))
            c.UpdateActive();
        foreach (Component c in Walk.LeavesFirst(this))
            c.ReleaseOwned();
        if (Scene is not null)
            ComponentScheduler.QueueFinalHooks(this);
    }

    internal List<Component> Components => _components;

    /// <summary>Whether OnCreated has run on everything that was spawned together with this object.</summary>
    internal bool IsSpawned => _batch is { HasSpawned: true };

    /// <summary>The object's UI rectangle, if it has one. It must be told about every change that can move rectangles.</summary>
    internal UiRect? Rect { get; private set; }

    /// <summary>Restarts the numbering whenever the engine starts afresh, because IDs must be the same in every run.</summary>
    internal static void ResetIds() => _lastId = 0;

    public bool IsPartOf(SceneObject root) => this == root || Parent?.IsPartOf(root) == true;

    internal void Remove(Component component)
    {
        _components.Remove(component);
        InvalidateLayout();
    }

    /// <summary>Moves the object below a parent, or makes it a root of the scene. Spawns it if it wasn't in a scene yet.</summary>
    internal void Reparent(Scene? scene, SceneObject? parent, bool keepWorldTransform)
    {
        CheckParent(parent);
        bool hasNewParent = parent != Parent;
        Transform2D worldTransform = keepWorldTransform && hasNewParent ? WorldTransform : default;
        InvalidateLayout();
        Siblings?.Remove(this);
        Parent = parent;
        (parent?._children ?? scene?.RootList)?.Add(this);
        if (parent is null)
            _isPersistent = scene == Scenes.Persistent;
        else if (parent.Rect is not null)
            UiRect.EnsureRect(this);
        InvalidateWorld();
        InvalidateLayout();
        if (keepWorldTransform && hasNewParent)
            WorldTransform = worldTransform;
        NotifyPhysics();
        if (Scene is null)
            Spawn(scene);
        else
            NotifyMoved(scene!, hasNewParent);
    }

    /// <summary>Adds the whole tree to the scene, so searches can find it.</summary>
    internal void EnterScene(Scene scene, SpawnBatch? batch = null)
    {
        (Scene, _batch) = (scene, batch ?? _batch);
        foreach (SceneObject child in _children)
            child.EnterScene(scene, batch);
    }

    /// <summary>Spawns the object. If its parent is still being spawned, the two are spawned together.</summary>
    void Spawn(Scene? scene)
    {
        SetActiveInScene();
        if (scene is null)
            return;
        if (Parent?._batch is { HasSpawned: false } batch)
            batch.Add(scene, this);
        else
            SpawnBatch.Spawn(scene, this);
    }

    void NotifyMoved(Scene scene, bool hasNewParent)
    {
        if (scene != Scene)
            EnterScene(scene);
        RefreshActive();
        if (hasNewParent)
            foreach (Component c in Walk.LeavesFirst(this))
                if (c.IsCreated)
                    c.CallHook(Hook.ParentChanged);
    }

    void CheckParent(SceneObject? parent)
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"{Path} is destroyed.");
        if (parent is null)
            return;
        if (parent.IsDestroyed)
            throw new InvalidOperationException($"Can't add anything to {parent.Path}, because it is destroyed.");
        if (parent.IsPartOf(this))
            throw new InvalidOperationException($"{Path} can't become its own descendant.");
        if (Scene is not null && parent.Scene is null)
            throw new InvalidOperationException($"{Path} is in a scene, so it can't become a child of {parent.Path}, which isn't.");
    }

    List<SceneObject>? Siblings => Parent?._children ?? Scene?.RootList;

    /// <summary>Tells the layout about a change that may move the object's rectangle or its siblings.</summary>
    void InvalidateLayout()
    {
        Rect?.Invalidate();
        Parent?.Rect?.Invalidate();
    }

    /// <summary>Updates the engine's subsystems for the whole tree before calling any hooks.</summary>
    void RefreshActive()
    {
        if (!SetActiveInScene())
            return;
        foreach (Component c in Walk.LeavesFirst(this))
            c.UpdateActive();
        foreach (Component c in Walk.LeavesFirst(this))
            c.CallEnabledHooks();
    }

    bool SetActiveInScene()
    {
        bool isActive = _active && (Parent?.ActiveInScene ?? true);
        if (isActive == ActiveInScene)
            return false;
        ActiveInScene = isActive;
        foreach (SceneObject child in _children)
            child.SetActiveInScene();
        return true;
    }

    /// <summary>Marks the whole tree as destroyed before any hook runs, because hooks may check whether other parts of it still exist.</summary>
    void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (Component c in _components)
            c.MarkDestroyed();
        foreach (SceneObject child in _children)
            child.MarkDestroyed();
    }

    IEnumerator IEnumerable.GetEnumerator() => _children.GetEnumerator();
}
