using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Finds the colliders that overlap a convex outline. The solver's own test allocates.</summary>
static class OverlapQuery
{
    static readonly BroadPhaseQueryCallback OnCandidate = AddIfOverlapping;
    static readonly List<Collider> Found = [];
    static readonly Vector2[] Corners = new Vector2[Piece.MaxCorners];
    static int _cornerCount, _maxCount;
    static float _radius;
    static LayerSet _layers;
    static bool _triggers;

    /// <summary>Only a single corner, which is then a circle, can have a radius.</summary>
    public static int Find(ReadOnlySpan<Vector2> corners, float radius, LayerSet layers, Span<Collider> colliders, bool triggers)
    {
        Search(corners, radius, layers, colliders.Length, triggers);
        int count = Found.Count;
        Found.CopyTo(colliders);
        Found.Clear();
        return count;
    }

    public static Collider[] FindAll(ReadOnlySpan<Vector2> corners, float radius, LayerSet layers)
    {
        Search(corners, radius, layers, int.MaxValue, triggers: true);
        Collider[] all = [.. Found];
        Found.Clear();
        return all;
    }

    static void Search(ReadOnlySpan<Vector2> corners, float radius, LayerSet layers, int maxCount, bool triggers)
    {
        Simulation.Sync();
        corners.CopyTo(Corners);
        _cornerCount = corners.Length;
        _radius = radius;
        _layers = layers;
        _triggers = triggers;
        _maxCount = maxCount;
        Box box = Box.Around(corners).Expanded(radius);
        var area = new AABB(box.Low.ToSolver(), box.High.ToSolver());
        Simulation.Tree.Query(OnCandidate, ref area);
    }

    static bool AddIfOverlapping(int proxy)
    {
        FixtureProxy part = Simulation.Tree.GetProxy(proxy);
        var collider = (Collider)part.Fixture.Tag;
        if (!_layers.Has(collider.Layer) || collider.IsTrigger && !_triggers)
            return true;
        int at = Found.Count;
        while (at > 0 && Found[at - 1].CreationOrder > collider.CreationOrder)
            at--;
        if (at == _maxCount || at > 0 && Found[at - 1] == collider || !Overlaps(collider, part))
            return true;
        Found.Insert(at, collider);
        if (Found.Count > _maxCount)
            Found.RemoveAt(_maxCount);
        return true;
    }

    static bool Overlaps(Collider collider, FixtureProxy part)
    {
        Span<Vector2> corners = stackalloc Vector2[_cornerCount];
        for (int i = 0; i < _cornerCount; i++)
            corners[i] = collider.SolverBody!.GetLocalPoint(Corners[i].ToSolver()).ToVector();
        Piece piece = collider.PieceOf(part.Fixture);
        return Convex.Overlap(corners, _radius, piece.Part(part.ChildIndex), piece.Radius);
    }
}
