using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Finds the colliders that overlap a convex outline. The solver's own test allocates.</summary>
static class OverlapSearch
{
    static readonly BroadPhaseQueryCallback Meets = Meet;
    static readonly List<Collider> Found = [];
    static readonly Vector2[] Corners = new Vector2[Piece.MostCorners];
    static int _cornerCount, _most;
    static float _radius;
    static LayerSet _layers;
    static bool _triggers;

    /// <summary>A radius belongs to a single corner.</summary>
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

    static void Search(ReadOnlySpan<Vector2> corners, float radius, LayerSet layers, int most, bool triggers)
    {
        Simulation.Settle();
        corners.CopyTo(Corners);
        _cornerCount = corners.Length;
        _radius = radius;
        _layers = layers;
        _triggers = triggers;
        _most = most;
        Box box = Box.Around(corners).Grown(radius);
        var area = new AABB(box.Low.ToFlat(), box.High.ToFlat());
        Simulation.Tree.Query(Meets, ref area);
    }

    static bool Meet(int proxy)
    {
        FixtureProxy part = Simulation.Tree.GetProxy(proxy);
        var collider = (Collider)part.Fixture.Tag;
        if (!_layers.Has(collider.Layer) || collider.IsTrigger && !_triggers)
            return true;
        int at = Found.Count;
        while (at > 0 && Found[at - 1].Age > collider.Age)
            at--;
        if (at == _most || at > 0 && Found[at - 1] == collider || !Overlaps(collider, part))
            return true;
        Found.Insert(at, collider);
        if (Found.Count > _most)
            Found.RemoveAt(_most);
        return true;
    }

    static bool Overlaps(Collider collider, FixtureProxy part)
    {
        Span<Vector2> corners = stackalloc Vector2[_cornerCount];
        for (int i = 0; i < _cornerCount; i++)
            corners[i] = collider.Home!.GetLocalPoint(Corners[i].ToFlat()).ToVector();
        Piece piece = collider.PieceOf(part.Fixture);
        return Convex.Overlap(corners, _radius, piece.Part(part.ChildIndex), piece.Radius);
    }
}
