using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.Gameplay.View;

/// <summary>Moves and widens a view, so that whoever flies sees where he will come down, and whoever aims or walks back what is there. It glides, also from one view to the next.</summary>
class GlidingView
{
    /// <summary>Of a flight, in seconds.</summary>
    const float Foresight = 4, Stride = 0.1f;

    /// <summary>Half the height at which a figure is still big enough to be steered.</summary>
    const float Widest = 13;

    /// <summary>Whatever else is to be seen has to be so near, or so far behind whoever looks back, and so much is seen around it.</summary>
    const float Near = 10, Far = 25, Rim = 2.5f;

    /// <summary>In metres: so far to his left sees whoever turns there.</summary>
    const float Back = 17.5f;

    /// <summary>How far to the left an aim has to point to turn the view, and to keep it turned. So it rests while one sweeps past the vertical.</summary>
    const float Turning = -0.7f, Returning = -0.1f;

    /// <summary>The share of the way to a new aim that it follows in a second, at its start.</summary>
    const float Alertness = 5;

    /// <summary>In seconds.</summary>
    const float Softness = 0.25f;

    /// <summary>Whoever hovers may never come down. The deeper the ground lies below any view, up to so many times its height, the more he sees instead where he will be in so many seconds.</summary>
    const float Lost = 1.3f, Outlook = 1.5f;

    /// <summary>What must be seen around the flight: left and below, where buttons lie, then right and above, where counters do.</summary>
    static readonly Vector2 Before = new(4, 4.5f), Beyond = new(4);
    static readonly LayerSet Grounds = Layers.Set("Default", "ground", "grabable");

    Vector2 _shift, _shiftSpeed;
    float _widening, _wideningSpeed, _aside;
    bool _looksBack;

    /// <summary>The same view while he stands, climbs or lies, unless something else has to be seen or he turns back. For every frame.</summary>
    public (Vector2 Middle, float Size) Widen(Camera camera, SceneObject seen, (Vector2 Middle, float Size) view, Vector2? other, Vector2 aim, float delta)
    {
        if (seen.Get<Body>() is { HasGravity: false })
            return (seen.Position, view.Size);
        _aside = float.Lerp(_aside, aim.X, Math.Min(1, Alertness * delta));
        _looksBack = _aside < (_looksBack ? Returning : Turning);
        Vector2? landing = LandingOf(seen);
        Vector2? course = seen.Get<Rotor>() is { Car.IsRunning: true } ? seen.Get<Body>()!.Velocity * Outlook : null;
        bool needsMore = landing != null || course != null || other != null || _looksBack;
        return Ease(view, needsMore ? Hold(seen.Position, landing, course, other, camera.View.Size / 2 / camera.Size, view) : view, delta);
    }

    /// <summary>To another view, or to the same if it was left. For every frame.</summary>
    public (Vector2 Middle, float Size) Ease((Vector2 Middle, float Size) view, (Vector2 Middle, float Size) wanted, float delta)
    {
        _shift = Smooth.Damp(ref _shiftSpeed, _shift, wanted.Middle - view.Middle, Softness, delta);
        _widening = Smooth.Damp(ref _wideningSpeed, _widening, wanted.Size - view.Size, Softness, delta);
        return (view.Middle + _shift, view.Size + _widening);
    }

    /// <summary>Begins to ease from so far off the view.</summary>
    public void StartFrom(Vector2 shift, float widening) => (_shift, _widening, _shiftSpeed, _wideningSpeed) = (shift, widening, default, 0);

    /// <param name="course">Only of whoever hovers.</param>
    /// <param name="reach">Of a view of size 1, from its middle.</param>
    (Vector2 Middle, float Size) Hold(Vector2 figure, Vector2? landing, Vector2? course, Vector2? other, Vector2 reach, (Vector2 Middle, float Size) view)
    {
        Vector2 most = 2 * Widest * reach, farthest = most - Before - Beyond, way = (landing ?? figure) - figure;
        if (course is { } ahead)
            way = Vector2.Lerp(way, ahead, landing == null ? 1 : Math.Clamp((-way.Y / farthest.Y - 1) / (Lost - 1), 0, 1));
        Vector2 end = figure + Vector2.Clamp(way, -farthest, farthest);
        Vector2 low = Vector2.Min(figure, end) - Before, high = Vector2.Max(figure, end) + Beyond;
        if (other is { } point)
        {
            point = figure + Vector2.Clamp(point - figure, new(_looksBack ? -Far : -Near, -Near), new(Near));
            (low, high) = (Vector2.Min(low, point - new Vector2(Rim)), Vector2.Max(high, point + new Vector2(Rim)));
        }
        if (_looksBack)
            low.X = Math.Min(low.X, figure.X - Back);
        low = Vector2.Max(low, high - most);
        Vector2 least = (high - low) / 2 / reach;
        float size = Math.Max(view.Size, Math.Max(least.X, least.Y));
        return (Vector2.Clamp(view.Middle, high - size * reach, low + size * reach), size);
    }

    /// <summary>Where a thrown body first meets something; none if it isn't thrown, or falls out of the level.</summary>
    static Vector2? LandingOf(SceneObject thrown)
    {
        if (thrown.Get<Body>() is not { Kinematic: false } body || thrown.Get<SPhysicsLimb>() is { physicsController.IsOnHisLegs: true })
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
