using System.Runtime.CompilerServices;

namespace Korvo.Physics;

/// <summary>Finds ropes and rails, which don't have colliders in the physics engine.</summary>
public static class MPhysics
{
    static readonly EngineLogger _log = new("MPhysics");
    static readonly List<Entry> _bodies = [];

    /// <summary>A registered body with its layer and collider cached, because reading them every time would take longer than the tests themselves.</summary>
    readonly record struct Entry(IMBody Body, int Layer, IMCollider Collider);

    public static void RegisterBody(IMBody body)
    {
        if (_bodies.Exists(entry => entry.Body == body))
            _log.Error($"MPhysics: Can't register body '{body.Name}', already registered!");
        else
            _bodies.Add(new(body, body.Layer, body.Collider));
    }

    public static void UnregisterBody(IMBody body) => _bodies.RemoveAll(entry => entry.Body == body);

    /// <summary>Fills the buffer with bodies hit by a ray and returns their number. The direction must be normalised.</summary>
    public static int RaycastAll(Vector2 origin, Vector2 direction, float maxDistance, LayerSet mask, Span<MRaycastHit> hits)
    {
        int count = 0;
        foreach ((IMBody body, int layer, IMCollider collider) in _bodies)
        {
            if (count == hits.Length)
                break;
            if (mask.Has(layer) && collider.IntersectRay(origin, direction, out float distance) && distance <= maxDistance)
                hits[count++] = new(body, distance, origin + direction * distance);
        }
        return count;
    }

    /// <summary>Fills the buffer with bodies that overlap a circle and returns their number.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]   // called for each hand in every physics step
    public static int OverlapSphere(Vector2 center, float radius, LayerSet mask, Span<MRaycastHit> hits)
    {
        int count = 0;
        foreach ((IMBody body, int layer, IMCollider collider) in _bodies)
        {
            if (count == hits.Length)
                break;
            // most bodies are points, and ruling them out here saves an interface call
            if (mask.Has(layer) && !(collider is MPointCollider point && Vector2.DistanceSquared(point.Center, center) > radius * radius)
                && collider.InsideSphere(center, radius, out float distance, out Vector2 closestPoint))
                hits[count++] = new(body, distance, closestPoint);
        }
        return count;
    }

    [Command("ropes.list")]
    public static void PrintBodies()
    {
        foreach ((IMBody body, int layer, IMCollider collider) in _bodies)
        {
            _log.Info($"Body: {body.Name} Layer: {Layers.GetName(layer)}");
            if (collider is MPointCollider point)
                _log.Info($"Point pos: {point.Center}");
        }
    }

    [AtStart]
    public static void ClearBodies() => _bodies.Clear();
}
