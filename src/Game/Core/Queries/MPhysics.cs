using System.Runtime.CompilerServices;

namespace Korvo.Physics;

/// <summary>A little world of its own for what has no collider: ropes and rails. Whoever is in it moves himself, and answers who meets a ray or lies in a circle.</summary>
public static class MPhysics
{
    static readonly EngineLogger _log = new("MPhysics");
    static readonly List<Entry> _bodies = [];

    /// <summary>What a body has it keeps for as long as it is registered: asking each of a thousand nodes would cost more than the test.</summary>
    readonly record struct Entry(IMBody Body, int Layer, IMCollider Collider);

    public static void RegisterBody(IMBody body)
    {
        if (_bodies.Exists(entry => entry.Body == body))
            _log.Error($"MPhysics: Can't register body '{body.Name}', already registered!");
        else
            _bodies.Add(new(body, body.Layer, body.Collider));
    }

    public static void UnregisterBody(IMBody body) => _bodies.RemoveAll(entry => entry.Body == body);

    /// <summary>Writes whom the ray meets, oldest first, until the buffer is full, and gives their number. The direction has the length 1.</summary>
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

    /// <summary>Writes who lies in the circle, oldest first, until the buffer is full, and gives their number.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]   // each hand asks a thousand nodes in every step
    public static int OverlapSphere(Vector2 center, float radius, LayerSet mask, Span<MRaycastHit> hits)
    {
        int count = 0;
        foreach ((IMBody body, int layer, IMCollider collider) in _bodies)
        {
            if (count == hits.Length)
                break;
            // Nearly all are points, whose test is shorter than a call.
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
            _log.Info($"Body: {body.Name} Layer: {Layers.Name(layer)}");
            if (collider is MPointCollider point)
                _log.Info($"Point pos: {point.Center}");
        }
    }

    [AtStart]
    public static void ClearBodies() => _bodies.Clear();
}
