using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>Where fixed solids stand side by side, what slides over them would catch on the side of the next: the solver doesn't know that another covers it.</summary>
static class InternalEdges
{
    /// <summary>Only so near a corner it can happen; and so far beyond a side that is hidden lies the other solid.</summary>
    const float CornerDistance = 0.05f, ProbeDistance = 0.02f;

    static readonly BroadPhaseQueryCallback OnCandidate = CheckCover;
    static Fixture? _own;
    static SolverVector _at;
    static bool _isCovered;

    /// <summary>Whether two touch only there.</summary>
    public static bool IsInternal(SolverContact contact) => IsCoveredSide(contact, contact.FixtureA, 1) || IsCoveredSide(contact, contact.FixtureB, -1);

    /// <param name="side">The contact's normal points out of the solid, or into it.</param>
    static bool IsCoveredSide(SolverContact contact, Fixture solid, int side)
    {
        if (!((Collider)solid.Tag).IsSeamless || solid.Body.BodyType != BodyType.Static || solid.Shape is not PolygonShape shape)
            return false;
        contact.GetWorldManifold(out SolverVector normal, out FixedArray2<SolverVector> points);
        Vector2 outwards = normal.ToVector() * side, middle = solid.Body.GetWorldPoint(shape.MassData.Centroid).ToVector();
        for (int i = 0; i < contact.Manifold.PointCount; i++)
        {
            Vector2 point = points[i].ToVector(), inwards = middle - point, along = Geometry.Normalize(inwards - outwards * Vector2.Dot(inwards, outwards));
            if (!IsNearCorner(solid.Body, shape, point) || !IsCovered(solid, point + (outwards + along) * ProbeDistance))
                return false;
        }
        return contact.Manifold.PointCount > 0;
    }

    static bool IsNearCorner(SolverBody body, PolygonShape shape, Vector2 point)
    {
        foreach (SolverVector corner in shape.Vertices)
            if (Vector2.DistanceSquared(body.GetWorldPoint(corner).ToVector(), point) < CornerDistance * CornerDistance)
                return true;
        return false;
    }

    static bool IsCovered(Fixture own, Vector2 point)
    {
        (_own, _at, _isCovered) = (own, point.ToSolver(), false);
        var area = new AABB(_at, _at);
        Simulation.Tree.Query(OnCandidate, ref area);
        return _isCovered;
    }

    static bool CheckCover(int proxy)
    {
        Fixture other = Simulation.Tree.GetProxy(proxy).Fixture;
        _isCovered |= other != _own && !other.IsSensor && other.Body.BodyType == BodyType.Static && other.TestPoint(ref _at);
        return !_isCovered;
    }
}
