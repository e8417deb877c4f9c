namespace Mirevale.Gameplay.View;

/// <summary>Shows whoever flies where he will come down: moves a view, and widens it where that isn't enough.</summary>
class LandingView
{
    /// <summary>Of a flight, in seconds.</summary>
    const float Foresight = 4, Stride = 0.1f;

    /// <summary>Half the height at which a figure is still big enough to be steered.</summary>
    const float Widest = 13;

    /// <summary>What else has to be seen is if it is so near, with so much around it.</summary>
    const float Near = 10, Rim = 2.5f;

    /// <summary>In seconds.</summary>
    const float Softness = 0.25f;

    /// <summary>What must be seen around the flight: left and below, where buttons lie, then right and above, where counters do.</summary>
    static readonly Vector2 Before = new(4, 4.5f), Beyond = new(4);
    static readonly LayerSet Grounds = Layers.Set("Default", "ground", "grabable");

    Vector2 _shift, _shiftSpeed;
    float _widening, _wideningSpeed;

    /// <summary>The same view while he stands, climbs or lies, unless something else has to be seen. For every frame.</summary>
    public (Vector2 Middle, float Size) Widen(Camera camera, SceneObject seen, Vector2 middle, float size, Vector2? other, float delta)
    {
        if (seen.Get<Body>() is { HasGravity: false })
            return (seen.Position, size);
        Vector2? landing = LandingOf(seen);
        (Vector2 wantedMiddle, float wantedSize) = landing == null && other == null ? (middle, size) : Hold(seen.Position, landing, other, camera.View.Size / 2 / camera.Size, middle, size);
        _shift = Smooth.Damp(ref _shiftSpeed, _shift, wantedMiddle - middle, Softness, delta);
        _widening = Smooth.Damp(ref _wideningSpeed, _widening, wantedSize - size, Softness, delta);
        return (middle + _shift, size + _widening);
    }

    /// <param name="reach">Of a view of size 1, from its middle.</param>
    static (Vector2 Middle, float Size) Hold(Vector2 figure, Vector2? landing, Vector2? other, Vector2 reach, Vector2 middle, float size)
    {
        Vector2 most = 2 * Widest * reach, farthest = most - Before - Beyond;
        Vector2 end = figure + Vector2.Clamp((landing ?? figure) - figure, -farthest, farthest);
        Box flight = new(Vector2.Min(figure, end) - Before, Vector2.Max(figure, end) + Beyond);
        if (other is { } point)
        {
            point = figure + Vector2.Clamp(point - figure, new(-Near), new(Near));
            Vector2 high = Vector2.Max(flight.High, point + new Vector2(Rim));
            flight = new(Vector2.Max(Vector2.Min(flight.Low, point - new Vector2(Rim)), high - most), high);
        }
        Vector2 least = flight.Size / 2 / reach;
        size = Math.Max(size, Math.Max(least.X, least.Y));
        return (Vector2.Clamp(middle, flight.High - size * reach, flight.Low + size * reach), size);
    }

    /// <summary>Where a thrown body first meets something; none if it isn't thrown, or falls out of the level.</summary>
    static Vector2? LandingOf(SceneObject thrown)
    {
        if (thrown.Get<Body>() is not { Kinematic: false } body)
            return null;
        (Vector2 at, Vector2 velocity) = (thrown.ToWorld(body.Center), body.Velocity);   // the origin of a car lies on the ground, and below it as soon as its springs give way
        for (float t = 0; t < Foresight; t += Stride)
        {
            Vector2 way = (velocity + Physics.Gravity * Stride / 2) * Stride;
            if (Physics.Ray(at, way, way.Length(), Grounds, out RayHit hit))
                return hit.Point;
            at += way;
            velocity += Physics.Gravity * Stride;
        }
        return null;
    }
}
