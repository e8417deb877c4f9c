using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>
/// Finds contacts with sides that are covered by a neighbouring fixed shape. The solver doesn't know that they are covered, so sliding objects would get caught
/// where the shapes meet.
/// </summary>
static class InternalEdges
{
    const float CornerDistance = 0.05f,   // metres from a corner within which objects can get caught
        ProbeDistance = 0.02f;   // metres beyond a side to look for a shape that covers it

    static readonly BroadPhaseQueryCallback OnCandidate = CheckCover;
    static Fixture? _fixture;
    static SolverVector _point;
    static bool _isCovered;

    /// <summary>Returns whether the two shapes only touch at covered sides.</summary>
    public static bool IsInternal(SolverContact contact) => IsCoveredSide(contact, contact.FixtureA, 1) || IsCoveredSide(contact, contact.FixtureB, -1);

    /// <param name="side">1 if the contact normal points out of the solid, -1 if it points into it.</param>
    static bool IsCoveredSide(SolverContact contact, Fixture fixture, int side)
    {
        if (!((Collider)fixture.Tag).IsSeamless || fixture.Body.BodyType != BodyType.Static || fixture.Shape is not PolygonShape shape)
            return false;
        contact.GetWorldManifold(out SolverVector normal, out FixedArray2<SolverVector> points);
        Vector2 outwards = normal.ToVector() * side, center = fixture.Body.GetWorldPoint(shape.MassData.Centroid).ToVector();
        for (int i = 0; i < contact.Manifold.PointCount; i++)
        {
            Vector2 point = points[i].ToVector(), inwards = center - point, along = Geometry.Normalize(inwards - outwards * Vector2.Dot(inwards, outwards));
            if (!IsNearCorner(fixture.Body, shape, point) || !IsCovered(fixture, point + (outwards + along) * ProbeDistance))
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
        (_fixture, _point, _isCovered) = (own, point.ToSolver(), false);
        var area = new AABB(_point, _point);
        Simulation.BroadPhase.Query(OnCandidate, ref area);
        return _isCovered;
    }

    static bool CheckCover(int proxy)
    {
        Fixture other = Simulation.BroadPhase.GetProxy(proxy).Fixture;
        _isCovered |= other != _fixture && !other.IsSensor && other.Body.BodyType == BodyType.Static && other.TestPoint(ref _point);
        return !_isCovered;
    }
}
