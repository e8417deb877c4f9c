using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>A shape other colliders can touch. Belongs to the nearest body on its object or an ancestor, or is fixed if there is none. Uses its object's layer.</summary>
public sealed class Collider(Shape shape) : Component
{
    static int _lastCreated;
    readonly List<Collider> _ignored = [];
    Fixture[] _fixtures = [];
    Body? _body;
    Matrix3x2 _localMatrix;

    public Shape Shape { get; set { field = value; Rebuild(); } } = shape;

    /// <summary>Whether the collider reports what is inside it instead of stopping it.</summary>
    public bool IsTrigger
    {
        get;
        set
        {
            if (Property.TrySet(ref field, value))
                Rebuild();
        }
    }

    public Surface Surface { get; set; } = new();

    /// <summary>Keeps sliding objects from getting caught where this collider meets its neighbour. Meant for fixed shapes placed side by side.</summary>
    public bool IsSeamless;

    /// <summary>The body the collider moves with, or null if it is fixed.</summary>
    public Body? Body { get { Simulation.Sync(); return _body; } }

    /// <summary>The axis-aligned bounds in the world.</summary>
    public Box Bounds
    {
        get
        {
            Simulation.Sync();
            if (SolverBody is null)
                return Box.FromCenter(Object.Position, default);
            Vector2 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (ShapePiece piece in Pieces)
                foreach (Vector2 corner in piece.Corners)
                    (low, high) = (Vector2.Min(low, ToWorld(corner) - new Vector2(piece.Radius)), Vector2.Max(high, ToWorld(corner) + new Vector2(piece.Radius)));
            return new(low, high);
        }
    }

    /// <summary>Returns the collider's nearest point, or the given point if that is inside a solid shape.</summary>
    public Vector2 ClosestPoint(Vector2 point)
    {
        Simulation.Sync();
        if (SolverBody is null)
            return Object.Position;
        Vector2 local = ToLocal(point), best = Pieces[0].ClosestPoint(local);
        foreach (ShapePiece piece in Pieces.AsSpan(1))
            if (piece.ClosestPoint(local) is var candidate && Vector2.DistanceSquared(candidate, local) < Vector2.DistanceSquared(best, local))
                best = candidate;
        return best == local ? point : ToWorld(best);
    }

    /// <summary>Returns whether a point is inside the collider. Closed ground contains everything it encloses.</summary>
    public bool Contains(Vector2 point)
    {
        Simulation.Sync();
        if (SolverBody is null)
            return false;
        Vector2 local = ToLocal(point);
        foreach (ShapePiece piece in Pieces)
            if (piece.Contains(local))
                return true;
        return false;
    }

    /// <summary>
    /// Returns how much of the collider is in the box, as a fraction of the whole body's area, and the centre of that part. Lines and triggers have no area.
    /// </summary>
    public float GetFractionInside(Box box, out Vector2 center)
    {
        Simulation.Sync();
        center = default;
        if (SolverBody is null || IsTrigger)
            return 0;
        float totalArea = 0, areaInside = 0;
        foreach (Fixture part in SolverBody.FixtureList)
            totalArea += part.Shape.MassData.Mass;   // the mass of a solid fixture is its area
        Span<Vector2> outline = stackalloc Vector2[ShapePiece.MaxCorners];
        foreach (ShapePiece piece in Pieces)
        {
            if (piece.IsLine)
                continue;
            ReadOnlySpan<Vector2> corners = piece.GetWorldOutline(outline, SolverBody);
            float part = Convex.GetAreaIn(corners, box, out Vector2 partCenter);
            areaInside += part;
            center += partCenter * part;
        }
        if (areaInside <= 0)
            return 0;
        center /= areaInside;
        return areaInside / totalArea;
    }

    /// <summary>Lets the two colliders pass through each other, or makes them collide again.</summary>
    public void Ignore(Collider other, bool ignore = true)
    {
        if (other == this || _ignored.Contains(other) == ignore)
            return;
        _ignored.RemoveAll(c => c.IsDestroyed || c == other);
        other._ignored.RemoveAll(c => c.IsDestroyed || c == this);
        if (ignore)
        {
            _ignored.Add(other);
            other._ignored.Add(this);
        }
        Refilter();
    }

    /// <summary>Increases with every new collider. Queries return colliders in this order.</summary>
    internal readonly int CreationOrder = ++_lastCreated;

    /// <summary>The solver body that holds the collider's fixtures. A fixed collider has a solver body of its own. Null while the collider is inactive.</summary>
    internal SolverBody? SolverBody { get; private set; }

    /// <summary>The pieces of the shape, in the local space of the solver's body.</summary>
    internal ShapePiece[] Pieces { get; private set; } = [];

    internal int Layer { get; private set; }

    /// <summary>
    /// Returns whether a ray must ignore this collider because the ray starts inside. The solver itself would only ignore the piece that contains the start.
    /// </summary>
    internal bool IgnoresRayFrom(Vector2 rayStart) => (Pieces.Length > 1 || Pieces[0].IsLine) && Contains(rayStart);

    internal ShapePiece GetPiece(Fixture fixture) => Pieces[Array.IndexOf(_fixtures, fixture)];

    internal bool CollidesWith(Collider other) =>
        (Layers.CanCollide(Layer, other.Layer) || _body?.ExtraLayers.Has(other.Layer) == true || other._body?.ExtraLayers.Has(Layer) == true)
        && _body?.Collides != false && other._body?.Collides != false && !_ignored.Contains(other);

    internal void Refilter()
    {
        if (SolverBody is null)
            return;
        foreach (Fixture fixture in _fixtures)
        {
            fixture.CollisionGroup = 1;   // the solver only checks again what may collide when one of its own values changes
            fixture.CollisionGroup = 0;
        }
        Simulation.WakeLater(SolverBody);
        Simulation.MarkChanged(Object);
    }

    /// <summary>Passes changes to the body, shape, transform and layer on to the solver.</summary>
    internal void Sync(Body? body)
    {
        Matrix3x2 matrix = GetShapeMatrix(body);
        if (SolverBody is null || body != _body || !IsNear(matrix, _localMatrix))
        {
            Detach();
            Attach(body, matrix);
        }
        if (Layer != Object.Layer)
        {
            Layer = Object.Layer;
            Refilter();
        }
        if (body is null && Pose.Of(Object) is var pose && !pose.IsNear(Pose.Of(SolverBody!)))
            Simulation.Teleport(SolverBody!, pose);
    }

    internal void Detach()
    {
        if (SolverBody is null)
            return;
        if (_body is null)
            SolverBody.World.Remove(SolverBody);
        else
            foreach (Fixture fixture in _fixtures)
                SolverBody.Remove(fixture);
        foreach (Fixture fixture in _fixtures)
            fixture.Tag = null;   // the solver's buffers keep fixtures for a long time, and the tag would keep this collider in memory
        _body?.InvalidateMass();
        (SolverBody, _fixtures) = (null, []);
    }

    private protected override void OnActiveChanged(bool isActive)
    {
        if (!isActive)
            Detach();
        Simulation.MarkChanged(Object);
    }

    void Rebuild()
    {
        if (SolverBody is null)
            return;
        Detach();
        Simulation.MarkChanged(Object);
    }

    /// <summary>Creates the fixtures in the solver. Triggers have no mass.</summary>
    void Attach(Body? body, Matrix3x2 matrix)
    {
        (_body, _localMatrix, Layer) = (body, matrix, Object.Layer);
        SolverBody = body?.SolverBody ?? Simulation.World.CreateBody();
        SolverBody.IgnoreCCD = true;   // the moving body decides: see Body.ChooseContinuousCollision
        Pieces = [.. Shape.Pieces.SelectMany(piece => piece.Transformed(matrix))];
        _fixtures = Array.ConvertAll(Pieces, piece => new Fixture(piece.ToSolver(IsTrigger ? 0 : 1)) { Tag = this, IsSensor = IsTrigger });
        foreach (Fixture fixture in _fixtures)
            SolverBody.Add(fixture);
        Simulation.WakeLater(SolverBody);
        body?.InvalidateMass();
    }

    /// <summary>Returns the transform from the shape to the solver body's local space.</summary>
    Matrix3x2 GetShapeMatrix(Body? body)
    {
        SceneObject root = body?.Object ?? Object;
        Matrix3x2 matrix = Matrix3x2.Identity;
        for (SceneObject o = Object; o != root; o = o.Parent!)
            matrix *= o.LocalTransform.Matrix;
        return matrix * Matrix3x2.CreateScale(Simulation.GetSignedScale(root));
    }

    static bool IsNear(Matrix3x2 a, Matrix3x2 b)
    {
        Matrix3x2 difference = a - b;
        return MathF.Abs(difference.M11) + MathF.Abs(difference.M12) + MathF.Abs(difference.M21) + MathF.Abs(difference.M22) + MathF.Abs(difference.M31) + MathF.Abs(difference.M32) < 1e-4f;
    }

    Vector2 ToLocal(Vector2 world) => SolverBody!.GetLocalPoint(world.ToSolver()).ToVector();
    Vector2 ToWorld(Vector2 local) => SolverBody!.GetWorldPoint(local.ToSolver()).ToVector();
}
