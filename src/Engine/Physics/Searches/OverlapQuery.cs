using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Finds the colliders that overlap a convex outline. Unlike the solver's own test, this one doesn't allocate.</summary>
static class OverlapQuery
{
    static readonly BroadPhaseQueryCallback OnCandidate = AddIfOverlapping;
    static readonly List<Collider> Found = [];
    static readonly Vector2[] Corners = new Vector2[ShapePiece.MaxCorners];
    static int _cornerCount, _maxCount;
    static float _radius;
    static LayerSet _layers;
    static bool _includeTriggers;

    /// <summary>Finds the colliders that overlap a convex outline, or a circle if there is only one corner. Returns how many it found.</summary>
    public static int Find(ReadOnlySpan<Vector2> corners, float radius, LayerSet layers, Span<Collider> colliders, bool includeTriggers)
    {
        Search(corners, radius, layers, colliders.Length, includeTriggers);
        int count = Found.Count;
        Found.CopyTo(colliders);
        Found.Clear();
        return count;
    }

    public static Collider[] FindAll(ReadOnlySpan<Vector2> corners, float radius, LayerSet layers)
    {
        Search(corners, radius, layers, int.MaxValue, includeTriggers: true);
        Collider[] found = [.. Found];
        Found.Clear();
        return found;
    }

    static void Search(ReadOnlySpan<Vector2> corners, float radius, LayerSet layers, int maxCount, bool includeTriggers)
    {
        Simulation.Sync();
        corners.CopyTo(Corners);
        _cornerCount = corners.Length;
        _radius = radius;
        _layers = layers;
        _includeTriggers = includeTriggers;
        _maxCount = maxCount;
        Box box = Box.Around(corners).Expanded(radius);
        var area = new AABB(box.Low.ToSolver(), box.High.ToSolver());
        Simulation.BroadPhase.Query(OnCandidate, ref area);
    }

    static bool AddIfOverlapping(int proxy)
    {
        FixtureProxy proxyData = Simulation.BroadPhase.GetProxy(proxy);
        var collider = (Collider)proxyData.Fixture.Tag;
        if (!_layers.Has(collider.Layer) || collider.IsTrigger && !_includeTriggers)
            return true;
        int index = Found.Count;
        while (index > 0 && Found[index - 1].CreationOrder > collider.CreationOrder)
            index--;
        if (index == _maxCount || index > 0 && Found[index - 1] == collider || !Overlaps(collider, proxyData))
            return true;
        Found.Insert(index, collider);
        if (Found.Count > _maxCount)
            Found.RemoveAt(_maxCount);
        return true;
    }

    static bool Overlaps(Collider collider, FixtureProxy proxyData)
    {
        Span<Vector2> corners = stackalloc Vector2[_cornerCount];
        for (int i = 0; i < _cornerCount; i++)
            corners[i] = collider.SolverBody!.GetLocalPoint(Corners[i].ToSolver()).ToVector();
        ShapePiece piece = collider.GetPiece(proxyData.Fixture);
        return Convex.Overlap(corners, _radius, piece.GetPart(proxyData.ChildIndex), piece.Radius);
    }
}
