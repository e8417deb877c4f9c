using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.Gameplay.View;

/// <summary>Moves and widens a view, so that whoever flies sees where he will come down, and whoever aims or walks back what is there. It glides, also from one view to the next.</summary>
class AutoFraming
{
    /// <summary>Of a flight, in seconds.</summary>
    const float PredictionTime = 4, PredictionStep = 0.1f;

    /// <summary>Half the height at which a figure is still big enough to be steered.</summary>
    const float MaxSize = 13;

    /// <summary>Whatever else is to be seen has to be so near, or so far behind whoever looks back, and so much is seen around it.</summary>
    const float MaxInterestDistance = 10, MaxInterestDistanceBehind = 25, InterestMargin = 2.5f;

    /// <summary>In metres: so far to his left sees whoever turns there.</summary>
    const float LookBackDistance = 17.5f;

    /// <summary>How far to the left an aim has to point to turn the view, and to keep it turned. So it rests while one sweeps past the vertical.</summary>
    const float LookBackThreshold = -0.7f, LookForwardThreshold = -0.1f;

    /// <summary>The share of the way to a new aim that it follows in a second, at its start.</summary>
    const float AimFollowRate = 5;

    /// <summary>In seconds.</summary>
    const float SmoothTime = 0.25f;

    /// <summary>Whoever hovers may never come down. The deeper the ground lies below any view, up to so many times its height, the more he sees instead where he will be in so many seconds.</summary>
    const float MaxLandingDepth = 1.3f, CourseTime = 1.5f;

    /// <summary>What must be seen around the flight: left and below, where buttons lie, then right and above, where counters do.</summary>
    static readonly Vector2 LowMargin = new(4, 4.5f), HighMargin = new(4);
    static readonly LayerSet GroundLayers = Layers.Set("Default", "ground", "grabable");

    Vector2 _offset, _offsetSpeed;
    float _extraSize, _extraSizeSpeed, _smoothedAimX;
    bool _isLookingBack;

    /// <summary>The same view while he stands, climbs or lies, unless something else has to be seen or he turns back. For every frame.</summary>
    public (Vector2 Middle, float Size) Frame(Camera camera, SceneObject target, (Vector2 Middle, float Size) view, Vector2? pointOfInterest, Vector2 aim, float delta)
    {
        if (target.Get<Body>() is { HasGravity: false })
            return (target.Position, view.Size);
        _smoothedAimX = float.Lerp(_smoothedAimX, aim.X, Math.Min(1, AimFollowRate * delta));
        _isLookingBack = _smoothedAimX < (_isLookingBack ? LookForwardThreshold : LookBackThreshold);
        Vector2? landing = PredictLanding(target);
        Vector2? course = target.Get<Rotor>() is { Car.IsRunning: true } ? target.Get<Body>()!.Velocity * CourseTime : null;
        bool needsMore = landing != null || course != null || pointOfInterest != null || _isLookingBack;
        return Ease(view, needsMore ? FitAll(target.Position, landing, course, pointOfInterest, camera.View.Size / 2 / camera.Size, view) : view, delta);
    }

    /// <summary>To another view, or to the same if it was left. For every frame.</summary>
    public (Vector2 Middle, float Size) Ease((Vector2 Middle, float Size) view, (Vector2 Middle, float Size) goal, float delta)
    {
        _offset = Smooth.Damp(ref _offsetSpeed, _offset, goal.Middle - view.Middle, SmoothTime, delta);
        _extraSize = Smooth.Damp(ref _extraSizeSpeed, _extraSize, goal.Size - view.Size, SmoothTime, delta);
        return (view.Middle + _offset, view.Size + _extraSize);
    }

    /// <summary>Begins to ease from so far off the view.</summary>
    public void StartFrom(Vector2 shift, float widening) => (_offset, _extraSize, _offsetSpeed, _extraSizeSpeed) = (shift, widening, default, 0);

    /// <param name="course">Only of whoever hovers.</param>
    /// <param name="halfView">Of a view of size 1, from its middle.</param>
    (Vector2 Middle, float Size) FitAll(Vector2 figure, Vector2? landing, Vector2? course, Vector2? pointOfInterest, Vector2 halfView, (Vector2 Middle, float Size) view)
    {
        Vector2 maxView = 2 * MaxSize * halfView, maxOffset = maxView - LowMargin - HighMargin, flight = (landing ?? figure) - figure;
        if (course is { } courseOffset)
            flight = Vector2.Lerp(flight, courseOffset, landing == null ? 1 : Math.Clamp((-flight.Y / maxOffset.Y - 1) / (MaxLandingDepth - 1), 0, 1));
        Vector2 end = figure + Vector2.Clamp(flight, -maxOffset, maxOffset);
        Vector2 low = Vector2.Min(figure, end) - LowMargin, high = Vector2.Max(figure, end) + HighMargin;
        if (pointOfInterest is { } point)
        {
            point = figure + Vector2.Clamp(point - figure, new(_isLookingBack ? -MaxInterestDistanceBehind : -MaxInterestDistance, -MaxInterestDistance), new(MaxInterestDistance));
            (low, high) = (Vector2.Min(low, point - new Vector2(InterestMargin)), Vector2.Max(high, point + new Vector2(InterestMargin)));
        }
        if (_isLookingBack)
            low.X = Math.Min(low.X, figure.X - LookBackDistance);
        low = Vector2.Max(low, high - maxView);
        Vector2 minSize = (high - low) / 2 / halfView;
        float size = Math.Max(view.Size, Math.Max(minSize.X, minSize.Y));
        return (Vector2.Clamp(view.Middle, high - size * halfView, low + size * halfView), size);
    }

    /// <summary>Where a thrown body first meets something; none if it isn't thrown, or falls out of the level.</summary>
    static Vector2? PredictLanding(SceneObject target)
    {
        if (target.Get<Body>() is not { Kinematic: false } body || target.Get<SPhysicsLimb>() is { physicsController.IsOnHisLegs: true })
            return null;
        (Vector2 position, Vector2 velocity) = (target.ToWorld(body.Center), body.Velocity);   // the origin of a car lies on the ground, and below it as soon as its springs give way
        for (float t = 0; t < PredictionTime; t += PredictionStep)
        {
            Vector2 step = (velocity + Physics.Gravity * PredictionStep / 2) * PredictionStep;
            if (Physics.Raycast(position, step, step.Length(), GroundLayers, out RayHit hit))
                return hit.Point;
            position += step;
            velocity += Physics.Gravity * PredictionStep;
        }
        return null;
    }
}
