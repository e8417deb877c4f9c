using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>What can be touched. Belongs to the nearest body on or above its object; without one it is fixed. Its layer is the object's.</summary>
public sealed class Collider(Shape shape) : Component
{
    static int _lastAge;
    readonly List<Collider> _ignored = [];
    Fixture[] _fixtures = [];
    Body? _body;
    Matrix3x2 _form;

    public Shape Shape { get; set { field = value; Rebuild(); } } = shape;

    /// <summary>Reports who is inside instead of stopping him.</summary>
    public bool IsTrigger
    {
        get;
        set
        {
            if (Property.Change(ref field, value))
                Rebuild();
        }
    }

    public Surface Surface { get; set; } = new();

    /// <summary>For fixed solids that stand side by side: nothing that slides over them catches where they meet.</summary>
    public bool IsSeamless;

    /// <summary>The body it moves with; null if it is fixed.</summary>
    public Body? Body { get { Simulation.Settle(); return _body; } }

    /// <summary>The upright box around it.</summary>
    public Box Bounds
    {
        get
        {
            Simulation.Settle();
            if (Home is null)
                return Box.At(Object.Position, default);
            Vector2 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (Piece piece in Pieces)
                foreach (Vector2 corner in piece.Corners)
                    (low, high) = (Vector2.Min(low, ToWorld(corner) - new Vector2(piece.Radius)), Vector2.Max(high, ToWorld(corner) + new Vector2(piece.Radius)));
            return new(low, high);
        }
    }

    /// <summary>The nearest of its points: the given one if it lies inside.</summary>
    public Vector2 Nearest(Vector2 point)
    {
        Simulation.Settle();
        if (Home is null)
            return Object.Position;
        Vector2 own = ToOwn(point), best = Pieces[0].Nearest(own);
        foreach (Piece piece in Pieces.AsSpan(1))
            if (piece.Nearest(own) is var near && Vector2.DistanceSquared(near, own) < Vector2.DistanceSquared(best, own))
                best = near;
        return best == own ? point : ToWorld(best);
    }

    /// <summary>A closed ground contains what it encloses.</summary>
    public bool Contains(Vector2 point)
    {
        Simulation.Settle();
        if (Home is null)
            return false;
        Vector2 own = ToOwn(point);
        foreach (Piece piece in Pieces)
            if (piece.Contains(own))
                return true;
        return false;
    }

    /// <summary>What it has in a box, as a share of all that its body consists of, and the middle of that part. Lines and triggers have none.</summary>
    public float ShareIn(Box box, out Vector2 middle)
    {
        Simulation.Settle();
        middle = default;
        if (Home is null || IsTrigger)
            return 0;
        float whole = 0, inside = 0;
        foreach (Fixture part in Home.FixtureList)
            whole += part.Shape.MassData.Mass;   // every solid one weighs as much as its area
        Span<Vector2> outline = stackalloc Vector2[Piece.MostCorners];
        foreach (Piece piece in Pieces)
        {
            if (piece.IsLine)
                continue;
            ReadOnlySpan<Vector2> corners = piece.OutlineIn(outline, Home);
            float part = Convex.AreaIn(corners, box, out Vector2 at);
            inside += part;
            middle += at * part;
        }
        if (inside <= 0)
            return 0;
        middle /= inside;
        return inside / whole;
    }

    /// <summary>Lets the two pass through each other, or no longer.</summary>
    public void Ignore(Collider other, bool ignore = true)
    {
        if (other == this || _ignored.Contains(other) == ignore)
            return;
        _ignored.RemoveAll(c => c.IsGone || c == other);
        other._ignored.RemoveAll(c => c.IsGone || c == this);
        if (ignore)
        {
            _ignored.Add(other);
            other._ignored.Add(this);
        }
        FilterAgain();
    }

    /// <summary>Lower for the older: the order in which searches find colliders.</summary>
    internal readonly int Age = ++_lastAge;

    /// <summary>What carries its fixtures in the solver: its body's part there or, if it is fixed, one of its own. Null while it is switched off.</summary>
    internal FlatBody? Home { get; private set; }

    /// <summary>As its home sees them.</summary>
    internal Piece[] Pieces { get; private set; } = [];

    internal int Layer { get; private set; }

    /// <summary>The solver itself hides only the single piece in which a ray starts.</summary>
    internal bool HidesFrom(Vector2 rayStart) => (Pieces.Length > 1 || Pieces[0].IsLine) && Contains(rayStart);

    internal Piece PieceOf(Fixture fixture) => Pieces[Array.IndexOf(_fixtures, fixture)];

    internal bool Meets(Collider other) =>
        (Layers.Meet(Layer, other.Layer) || _body?.ExtraLayers.Has(other.Layer) == true || other._body?.ExtraLayers.Has(Layer) == true)
        && _body?.Collides != false && other._body?.Collides != false && !_ignored.Contains(other);

    /// <summary>The solver asks again who meets whom only when one of its own filter values changes.</summary>
    internal void FilterAgain()
    {
        if (Home is null)
            return;
        foreach (Fixture fixture in _fixtures)
        {
            fixture.CollisionGroup = 1;
            fixture.CollisionGroup = 0;
        }
        Simulation.Disturb(Home);
        Simulation.Note(Object);
    }

    /// <summary>Takes over whatever has changed: body, shape, place or layer.</summary>
    internal void Settle(Body? body)
    {
        Matrix3x2 form = FormIn(body);
        if (Home is null || body != _body || !IsLike(form, _form))
        {
            Detach();
            Attach(body, form);
        }
        if (Layer != Object.Layer)
        {
            Layer = Object.Layer;
            FilterAgain();
        }
        if (body is null && Pose.Of(Object) is var place && !place.IsNear(Pose.Of(Home!)))
            Simulation.Put(Home!, place);
    }

    internal void Detach()
    {
        if (Home is null)
            return;
        if (_body is null)
            Home.World.Remove(Home);
        else
            foreach (Fixture fixture in _fixtures)
                Home.Remove(fixture);
        foreach (Fixture fixture in _fixtures)
            fixture.Tag = null;   // the solver's buffers remember them for long
        _body?.Unweigh();
        (Home, _fixtures) = (null, []);
    }

    private protected override void OnSwitched(bool on)
    {
        if (!on)
            Detach();
        Simulation.Note(Object);
    }

    void Rebuild()
    {
        if (Home is null)
            return;
        Detach();
        Simulation.Note(Object);
    }

    /// <summary>Triggers weigh nothing.</summary>
    void Attach(Body? body, Matrix3x2 form)
    {
        (_body, _form, Layer) = (body, form, Object.Layer);
        Home = body?.Flat ?? Simulation.World.CreateBody();
        Home.IgnoreCCD = true;   // who moves decides
        Pieces = [.. Shape.Pieces.SelectMany(piece => piece.In(form))];
        _fixtures = Array.ConvertAll(Pieces, piece => new Fixture(piece.ToFlat(IsTrigger ? 0 : 1)) { Tag = this, IsSensor = IsTrigger });
        foreach (Fixture fixture in _fixtures)
            Home.Add(fixture);
        Simulation.Disturb(Home);
        body?.Unweigh();
    }

    /// <summary>How its shape is scaled, turned and mirrored in the space of its home.</summary>
    Matrix3x2 FormIn(Body? body)
    {
        SceneObject top = body?.Object ?? Object;
        Matrix3x2 form = Matrix3x2.Identity;
        for (SceneObject o = Object; o != top; o = o.Parent!)
            form *= o.Local.Matrix;
        return form * Matrix3x2.CreateScale(Simulation.FormOf(top));
    }

    static bool IsLike(Matrix3x2 a, Matrix3x2 b)
    {
        Matrix3x2 change = a - b;
        return MathF.Abs(change.M11) + MathF.Abs(change.M12) + MathF.Abs(change.M21) + MathF.Abs(change.M22) + MathF.Abs(change.M31) + MathF.Abs(change.M32) < 1e-4f;
    }

    Vector2 ToOwn(Vector2 world) => Home!.GetLocalPoint(world.ToFlat()).ToVector();
    Vector2 ToWorld(Vector2 own) => Home!.GetWorldPoint(own.ToFlat()).ToVector();
}
