using System.Collections;
using System.Numerics;

namespace Engine;

/// <summary>A thing in a scene: a place, a name, children and components. Nothing of it runs until it, or an object above it, is added to a scene.</summary>
public sealed class SceneObject : Living, IEnumerable
{
    static int _lastId;
    readonly List<SceneObject> _children = [];
    readonly List<Component> _components = [];
    Place _local;
    bool _active;
    Scene? _scene;

    public SceneObject(string name = "Object", Vector2 at = default, float turn = 0, Vector2? scale = null, bool flipped = false, bool active = true, string? layer = null, string tag = "")
    {
        Name = name;
        Tag = tag;
        Layer = layer is null ? 0 : Layers.Number(layer);
        _local = new(at, turn, flipped, scale ?? Vector2.One);
        _active = active;
    }

    public readonly int Id = ++_lastId;
    public string Name;
    public string Tag;

    /// <summary>0 to 31; what may collide with what is the layer table's matter.</summary>
    public int Layer;

    public SceneObject? Parent { get; private set; }

    /// <summary>The template that built this tree; null below its top.</summary>
    public Template? Template { get; internal set; }

    public ObjectList Children => new(_children);
    internal List<Component> Components => _components;
    public Scene? Scene => _scene;

    /// <summary>Whether it and all above it are switched on.</summary>
    public bool ActiveInScene { get; private set; }
    public override string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>True once its components may be enabled: after every OnCreated of the tree it came with.</summary>
    internal bool IsReady { get; private set; }

    /// <summary>Set by the layout: told of every change that can move a rectangle.</summary>
    internal UiRect? Rect;

    public bool Active
    {
        get => _active;
        set { _active = value; SpreadActive(); Rect?.Changed(); }
    }

    // ---- where it stands

    /// <summary>The four local values together, to keep and write back.</summary>
    public Place Local { get { Rect?.Settle(); return _local; } set { LocalPosition = value.Position; _local = value with { Position = _local.Position }; } }

    /// <summary>Under a canvas it follows from the rectangle, and writing it writes the rectangle's Shift.</summary>
    public Vector2 LocalPosition
    {
        get => Local.Position;
        set { if (Rect is null) Put(value); else Rect.Shift += value - LocalPosition; }
    }

    public float LocalAngle { get => _local.Angle; set => _local = _local with { Angle = value }; }
    public bool Flipped { get => _local.Flipped; set => _local = _local with { Flipped = value }; }
    public Vector2 Scale { get => _local.Scale; set => _local = _local with { Scale = value }; }

    public Vector2 Position { get => ToWorld(Vector2.Zero); set => LocalPosition = Parent?.ToLocal(value) ?? value; }

    /// <summary>Before mirroring: what is mirrored is seen under minus this angle.</summary>
    public float Angle
    {
        get => InWorld.Angle;
        set => LocalAngle += _local.Turns * (value - Angle);
    }

    public bool Mirrored => InWorld.Flipped;
    public Vector2 WorldScale => InWorld.Scale;

    /// <summary>The angle as it looks on the screen.</summary>
    public float SeenAngle => InWorld is var place && place.Flipped ? -place.Angle : place.Angle;
    public Vector2 Right => InWorld is var place && place.Flipped ? -Geometry.Direction(-place.Angle) : Geometry.Direction(place.Angle);
    public Vector2 Up => Geometry.Direction(SeenAngle + 90);

    public Vector2 ToWorld(Vector2 point) { for (SceneObject? o = this; o is not null; o = o.Parent) point = o.Local.ToParent(point); return point; }
    public Vector2 ToLocal(Vector2 point) => Local.FromParent(Parent?.ToLocal(point) ?? point);

    /// <summary>Does what ToWorld does, for many points.</summary>
    internal Matrix3x2 Matrix { get { Matrix3x2 matrix = Local.Matrix; for (SceneObject? o = Parent; o is not null; o = o.Parent) matrix *= o.Local.Matrix; return matrix; } }

    public void TurnAround(Vector2 point, float degrees)
    {
        Position = point + Geometry.Rotate(Position - point, degrees);
        Angle += Mirrored ? -degrees : degrees;
    }

    Place InWorld => Parent is null ? Local.Upright : Parent.InWorld.Carry(Local.Upright);

    /// <summary>For the layout: the rectangle has moved it.</summary>
    internal void Put(Vector2 position) => _local = _local with { Position = position };

    // ---- building the tree

    public T Add<T>(T component) where T : Component
    {
        if (IsGone) throw new InvalidOperationException($"{Path} is destroyed: nothing can be added to it.");
        component.Attach(this);
        _components.Add(component);
        if (component is UiRect rect) Rect = rect;
        (component == Rect ? Parent?.Rect : Rect)?.Changed();
        if (_scene is null) return component;
        component.Create();
        component.Refresh();
        return component;
    }

    public SceneObject Add(SceneObject child) { child.SetParent(this, keepPlace: false); return child; }

    public void SetParent(SceneObject? parent, bool keepPlace = true)
    {
        if (IsGone || parent is { IsGone: true }) throw new InvalidOperationException($"{(IsGone ? Path : parent!.Path)} is destroyed.");
        if (_scene is not null && parent is { _scene: null }) throw new InvalidOperationException($"{Path} lives: it can't go below {parent.Path}, which doesn't live yet.");
        for (SceneObject? above = parent; above is not null; above = above.Parent) if (above == this) throw new InvalidOperationException($"{Path} can't go below itself.");
        Vector2 place = Position;
        Detach();
        Parent = parent;
        if (parent is not null) parent._children.Add(this); else _scene?.List.Add(this);
        if (keepPlace) Position = place;
        if (parent?._scene is { } scene && _scene is null) Enter(scene, this);
        else if (_scene is not null) { if (parent is not null) SetScene(parent._scene!); SpreadActive(); }
        (parent?.Rect ?? Rect)?.Changed();
    }

    public int Index
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set { List<SceneObject> all = Siblings!; all.Remove(this); all.Insert(Math.Clamp(value, 0, all.Count), this); Rect?.Changed(); }
    }

    public override void Destroy()
    {
        if (IsGone) return;
        Rect?.Changed();
        Detach();
        MarkGone();
        Walk.LeavesFirst(this, static c => c.Leave());
        if (_scene is not null) Loop.Bury(this);
    }

    // ---- searches: parent before child, siblings by index, components as added

    public T? Get<T>() where T : class
    {
        foreach (Component c in _components) if (c is T found) return found;
        return null;
    }

    public T? Above<T>(bool self = true) where T : class
    {
        for (SceneObject? o = self ? this : Parent; o is not null; o = o.Parent) if (o.Get<T>() is { } found) return found;
        return null;
    }

    public T? Below<T>(bool inactive = false) where T : class
    {
        if (!inactive && !ActiveInScene && _scene is not null) return null;
        if (Get<T>() is { } own) return own;
        foreach (SceneObject child in _children) if (child.Below<T>(inactive) is { } found) return found;
        return null;
    }

    public void AllBelow<T>(List<T> list, bool inactive = false) where T : class { list.Clear(); Collect(list, inactive); }

    internal void Collect<T>(List<T> list, bool inactive) where T : class
    {
        if (!inactive && !ActiveInScene) return;
        foreach (Component c in _components) if (c is T found) list.Add(found);
        foreach (SceneObject child in _children) child.Collect(list, inactive);
    }

    public SceneObject? Child(string path)
    {
        SceneObject? at = this;
        foreach (Range part in path.AsSpan().Split('/'))
        {
            SceneObject? next = null;
            foreach (SceneObject child in at._children) if (path.AsSpan(part).SequenceEqual(child.Name)) { next = child; break; }
            if ((at = next) is null) return null;
        }
        return at;
    }

    // ---- life

    /// <summary>Brings finished trees to life together: first all can be found, then OnCreated from the leaves up, then OnEnabled the same way.</summary>
    internal static void Enter(Scene scene, params ReadOnlySpan<SceneObject> tops)
    {
        foreach (SceneObject top in tops)
        {
            if (top.Parent is null) scene.List.Add(top);
            top.SetScene(scene);
            top.SetActiveInScene();
        }
        foreach (SceneObject top in tops) Walk.LeavesFirst(top, static c => c.Create());
        foreach (SceneObject top in tops)
        {
            if (top.Parent is { IsReady: false }) continue;   // a hook of a tree that is being born added this: OnEnabled comes with the others
            top.SetReady();
            Walk.LeavesFirst(top, static c => c.Refresh());
        }
    }

    internal bool IsInside(SceneObject top) => this == top || Parent?.IsInside(top) == true;

    internal void Remove(Component component) { if (IsGone) return; _components.Remove(component); Rect?.Changed(); }

    List<SceneObject>? Siblings => Parent?._children ?? _scene?.List;

    void Detach() => Siblings?.Remove(this);

    void SetScene(Scene scene) { _scene = scene; foreach (SceneObject child in _children) child.SetScene(scene); }

    void SetReady() { IsReady = true; foreach (SceneObject child in _children) child.SetReady(); }

    void SpreadActive()
    {
        if (_scene is null || !SetActiveInScene()) return;
        Walk.LeavesFirst(this, static c => { if (!c.Object.ActiveInScene) c.StopRoutines(); c.Refresh(); });
    }

    bool SetActiveInScene()
    {
        bool now = _active && (Parent?.ActiveInScene ?? true);
        if (now == ActiveInScene) return false;
        ActiveInScene = now;
        foreach (SceneObject child in _children) child.SetActiveInScene();
        return true;
    }

    /// <summary>All of them before the first is told: whoever is told may ask for the others.</summary>
    void MarkGone()
    {
        IsGone = true;
        foreach (Component c in _components) c.MarkGone();
        foreach (SceneObject child in _children) child.MarkGone();
    }

    IEnumerator IEnumerable.GetEnumerator() => _children.GetEnumerator();
}
