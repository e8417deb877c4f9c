using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.Gameplay.Cameras;

/// <summary>Moves the view and zooms out to show what the player needs to see: where a flying figure will land, what's behind a player who aims or walks back, and other points of interest. Eases between views.</summary>
class AutoFraming
{
    /// <summary>How far ahead to predict a flight, and the length of each prediction step, in seconds.</summary>
    const float PredictionTime = 4, PredictionStep = 0.1f;
    const float MaxSize = 13;   // half the view height; any larger and the figure would be too small to steer

    /// <summary>How far the view extends towards a point of interest, both normally and when it's behind a player who is looking back, and the margin around it, in metres.</summary>
    const float MaxInterestDistance = 10, MaxInterestDistanceBehind = 25, InterestMargin = 2.5f;
    const float LookBackDistance = 17.5f;   // metres shown to the left when the player looks back

    /// <summary>The view turns left when the horizontal aim drops below the first value, and back to the right when it rises above the second. The gap keeps the view still while the aim sweeps past vertical.</summary>
    const float LookBackThreshold = -0.7f, LookForwardThreshold = -0.1f;
    const float AimFollowRate = 5;   // fraction of the remaining change per second
    const float SmoothTime = 0.25f;   // seconds

    /// <summary>A hovering vehicle may never land. If the ground is too far down to fit in the view, the view shifts to where the vehicle will be in <see cref="CourseTime"/> seconds. The shift is complete once the ground is <see cref="MaxLandingDepth"/> times as far down as would fit.</summary>
    const float MaxLandingDepth = 1.3f, CourseTime = 1.5f;

    /// <summary>The margins around a flight, in metres: left and bottom, where the buttons are, then right and top, where the counters are.</summary>
    static readonly Vector2 LowMargin = new(4, 4.5f), HighMargin = new(4);
    static readonly LayerSet GroundLayers = Layers.Set("Default", "ground", "grabable");

    Vector2 _offset, _offsetSpeed;
    float _extraSize, _extraSizeSpeed, _smoothedAimX;
    bool _isLookingBack;

    /// <summary>Returns the view for this frame. It only differs from the given one while the target is flying or hovering, the player is looking back, or there's a point of interest. Targets without gravity are simply centred. Call this every frame.</summary>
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

    /// <summary>Eases from the current view towards <paramref name="goal"/>. Call this every frame.</summary>
    public (Vector2 Middle, float Size) Ease((Vector2 Middle, float Size) view, (Vector2 Middle, float Size) goal, float delta)
    {
        _offset = Smooth.Damp(ref _offsetSpeed, _offset, goal.Middle - view.Middle, SmoothTime, delta);
        _extraSize = Smooth.Damp(ref _extraSizeSpeed, _extraSize, goal.Size - view.Size, SmoothTime, delta);
        return (view.Middle + _offset, view.Size + _extraSize);
    }

    /// <summary>Starts easing from a view that differs from the next one by this much.</summary>
    public void StartFrom(Vector2 shift, float widening) => (_offset, _extraSize, _offsetSpeed, _extraSizeSpeed) = (shift, widening, default, 0);

    /// <param name="course">The offset to where the target will soon be, if it's hovering.</param>
    /// <param name="halfView">The offset from the centre to the top right corner of a view of size 1.</param>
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

    /// <summary>Predicts where a flying body will first hit something. Returns null if it isn't flying or won't hit anything in time.</summary>
    static Vector2? PredictLanding(SceneObject target)
    {
        if (target.Get<Body>() is not { Kinematic: false } body || target.Get<SPhysicsLimb>() is { physicsController.IsOnFeet: true })
            return null;
        (Vector2 position, Vector2 velocity) = (target.ToWorld(body.Center), body.Velocity);   // not the origin, which for a car is on the ground, or even below it when the suspension compresses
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
