namespace Korvo.Physics;

/// <summary>A little world of its own for what has no collider: ropes and rails. Whoever is in it moves himself, and answers who meets a ray or lies in a circle.</summary>
public static class MPhysics
{
    static readonly EngineLogger _log = new("MPhysics");
    static readonly List<IMBody> _bodies = [];

    public static void RegisterBody(IMBody body)
    {
        if (_bodies.Contains(body))
            _log.Error($"MPhysics: Can't register body '{body.Name}', already registered!");
        else
            _bodies.Add(body);
    }

    public static void UnregisterBody(IMBody body) => _bodies.Remove(body);

    /// <summary>Writes whom the ray meets, oldest first, until the buffer is full, and gives their number. The direction has the length 1.</summary>
    public static int RaycastAll(Vector2 origin, Vector2 direction, float maxDistance, LayerSet mask, Span<MRaycastHit> hits)
    {
        int count = 0;
        foreach (IMBody body in _bodies)
        {
            if (count == hits.Length)
                break;
            if (mask.Has(body.Layer) && body.Collider.IntersectRay(origin, direction, out float distance) && distance <= maxDistance)
                hits[count++] = new(body, distance, origin + direction * distance);
        }
        return count;
    }

    /// <summary>Writes who lies in the circle, oldest first, until the buffer is full, and gives their number.</summary>
    public static int OverlapSphere(Vector2 center, float radius, LayerSet mask, Span<MRaycastHit> hits)
    {
        int count = 0;
        foreach (IMBody body in _bodies)
        {
            if (count == hits.Length)
                break;
            if (mask.Has(body.Layer) && body.Collider.InsideSphere(center, radius, out float distance, out Vector2 closestPoint))
                hits[count++] = new(body, distance, closestPoint);
        }
        return count;
    }

    public static void PrintBodies()
    {
        foreach (IMBody body in _bodies)
        {
            _log.Info($"Body: {body.Name} Layer: {Layers.Name(body.Layer)}");
            if (body.Collider is MPointCollider point)
                _log.Info($"Point pos: {point.Center}");
        }
    }

    [AtStart]
    public static void ClearBodies() => _bodies.Clear();
}
