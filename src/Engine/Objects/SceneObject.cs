using System.Collections;
using System.Numerics;

namespace Engine;

/// <summary>A thing in a scene: a place, a name, children and components. Nothing of it runs until it, or an object above it, is added to a scene.</summary>
public sealed partial class SceneObject : Living, IEnumerable
{
    static int _lastId;
    readonly List<SceneObject> _children = [];
    readonly List<Component> _components = [];
    Birth? _birth;
    bool _active, _isKept;

    public SceneObject(string name = "Object", Vector2 at = default, float turn = 0, Vector2? scale = null, bool flipped = false, bool active = true, string? layer = null)
    {
        Name = name;
        Layer = layer is null ? 0 : Layers.Number(layer);
        _local = new(at, turn, flipped, scale ?? Vector2.One);
        _active = ActiveInScene = active;
    }

    public readonly int Id = ++_lastId;
    public string Name;
    public string Tag = "";

    /// <summary>0 to 31; what may collide with what is the layer table's matter.</summary>
    public int Layer { get; set { field = value; TellPhysics(); } }

    /// <summary>The template that built this tree; null below its top.</summary>
    public Template? Template { get; internal set; }

    /// <summary>Null until it lives.</summary>
    public Scene? Scene { get; private set; }
    public SceneObject? Parent { get; private set; }
    public ObjectList Children => new(_children);
    public override string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>Its own switch.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (value == _active)
                return;
            _active = value;
            FollowActive();
            ChangeLayout();
        }
    }

    /// <summary>Whether it and all above it are switched on.</summary>
    public bool ActiveInScene { get; private set; }

    /// <summary>Its place among its siblings.</summary>
    public int Index
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            ChangeLayout();
        }
    }

    public T Add<T>(T component) where T : Component
    {
        if (IsGone)
            throw new InvalidOperationException($"{Path} is destroyed: nothing can be added to it.");
        component.Attach(this);
        _components.Add(component);
        if (component is UiRect rect)
            Rect = rect;
        ChangeLayout();
        if (_birth is null)
            return component;
        component.Switch();
        _birth.Join(component);
        component.TellSwitch();
        return component;
    }

    public SceneObject Add(SceneObject child)
    {
        child.SetParent(this, keepPlace: false);
        return child;
    }

    /// <summary>Without a parent it becomes a root of its scene, or of the kept objects if it was kept.</summary>
    public void SetParent(SceneObject? parent, bool keepPlace = true) =>
        MoveTo(parent is not null ? parent.Scene : _isKept ? Scenes.Kept : Scene, parent, keepPlace);

    /// <summary>Moves it to the kept objects, which outlive every scene. It returns there whenever it is detached.</summary>
    public void Keep() => Scenes.Kept.Add(this);

    public override void Destroy()
    {
        if (IsGone)
            return;
        ChangeLayout();
        Siblings?.Remove(this);
        MarkGone();
        foreach (Component c in Walk.LeavesFirst(this))
            c.Switch();
        foreach (Component c in Walk.LeavesFirst(this))
            c.Leave();
        if (Scene is not null)
            Everybody.Bury(this);
    }

    internal List<Component> Components => _components;

    /// <summary>Every OnCreated of the tree it came with has run.</summary>
    internal bool IsBorn => _birth is { IsOver: true };

    /// <summary>Set by the layout: told of every change that can move a rectangle.</summary>
    internal UiRect? Rect { get; private set; }

    /// <summary>At a clean start: numbers are part of what must be the same in each run.</summary>
    internal static void CountAnew() => _lastId = 0;

    public bool IsInside(SceneObject top) => this == top || Parent?.IsInside(top) == true;

    internal void Remove(Component component)
    {
        _components.Remove(component);
        ChangeLayout();
    }

    /// <summary>To where it can be found: under a parent, or as a root. What didn't live yet comes to life.</summary>
    internal void MoveTo(Scene? scene, SceneObject? parent, bool keepPlace)
    {
        CheckParent(parent);
        bool hasNewParent = parent != Parent;
        Place seen = keepPlace && hasNewParent ? World : default;
        ChangeLayout();
        Siblings?.Remove(this);
        Parent = parent;
        (parent?._children ?? scene?.Tops)?.Add(this);
        if (parent is null)
            _isKept = scene == Scenes.Kept;
        else if (parent.Rect is not null)
            UiRect.Give(this);
        Unsettle();
        ChangeLayout();
        if (keepPlace && hasNewParent)
            World = seen;
        TellPhysics();
        if (Scene is null)
            BeBorn(scene);
        else
            LiveOn(scene!, hasNewParent);
    }

    /// <summary>From here on it can be found.</summary>
    internal void Enter(Scene scene, Birth? birth = null)
    {
        (Scene, _birth) = (scene, birth ?? _birth);
        foreach (SceneObject child in _children)
            child.Enter(scene, birth);
    }

    /// <summary>Together with its parent, if that is being born too.</summary>
    void BeBorn(Scene? scene)
    {
        SetActiveInScene();
        if (scene is null)
            return;
        if (Parent?._birth is { IsOver: false } birth)
            birth.Join(scene, this);
        else
            Birth.Of(scene, this);
    }

    void LiveOn(Scene scene, bool hasNewParent)
    {
        if (scene != Scene)
            Enter(scene);
        FollowActive();
        if (hasNewParent)
            foreach (Component c in Walk.LeavesFirst(this))
                if (c.IsCreated)
                    c.Tell(Hook.ParentChanged);
    }

    void CheckParent(SceneObject? parent)
    {
        if (IsGone)
            throw new InvalidOperationException($"{Path} is destroyed.");
        if (parent is null)
            return;
        if (parent.IsGone)
            throw new InvalidOperationException($"{parent.Path} is destroyed: nothing can be added to it.");
        if (parent.IsInside(this))
            throw new InvalidOperationException($"{Path} can't go below itself.");
        if (Scene is not null && parent.Scene is null)
            throw new InvalidOperationException($"{Path} lives: it can't go below {parent.Path}, which doesn't live yet.");
    }

    List<SceneObject>? Siblings => Parent?._children ?? Scene?.Tops;

    /// <summary>Something has changed that may move rectangles, its own or those around it.</summary>
    void ChangeLayout()
    {
        Rect?.Changed();
        Parent?.Rect?.Changed();
    }

    /// <summary>The engine's part of the whole tree first, then the hooks.</summary>
    void FollowActive()
    {
        if (!SetActiveInScene())
            return;
        foreach (Component c in Walk.LeavesFirst(this))
            c.Switch();
        foreach (Component c in Walk.LeavesFirst(this))
            c.TellSwitch();
    }

    bool SetActiveInScene()
    {
        bool now = _active && (Parent?.ActiveInScene ?? true);
        if (now == ActiveInScene)
            return false;
        ActiveInScene = now;
        foreach (SceneObject child in _children)
            child.SetActiveInScene();
        return true;
    }

    /// <summary>All of them before the first is told: whoever is told may ask for the others.</summary>
    void MarkGone()
    {
        IsGone = true;
        foreach (Component c in _components)
            c.MarkGone();
        foreach (SceneObject child in _children)
            child.MarkGone();
    }

    IEnumerator IEnumerable.GetEnumerator() => _children.GetEnumerator();
}
