using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.Gameplay.Cameras;

/// <summary>Moves the view and zooms out to show what the player needs to see, e.g. where a flying figure will land, or what's behind a player who turns back. Eases between views.</summary>
class AutoFraming
{
    const float PredictionTime = 4,   // seconds to predict a flight
        PredictionStep = 0.1f;   // seconds
    const float MaxSize = 13;   // half the view height; any larger and the figure would be too small to steer

    const float MaxInterestDistance = 10,   // metres the view extends towards a point of interest
        MaxInterestDistanceBehind = 25,   // metres the view extends towards a point of interest behind a player who is looking back
        InterestMargin = 2.5f;   // metres around a point of interest
    const float LookBackDistance = 17.5f;   // metres shown to the left when the player looks back

    const float LookBackThreshold = -0.7f,   // horizontal aim below which the view turns left
        LookForwardThreshold = -0.1f;   // horizontal aim above which it turns right again; the gap keeps the view still while the aim sweeps past vertical
    const float AimFollowRate = 5;   // fraction of the remaining change per second
    const float SmoothTime = 0.25f;   // seconds

    const float MaxLandingDepth = 1.3f,   // landing depth, relative to what fits in the view, from which the view shows where a hovering vehicle is heading instead of where it would land
        LookAheadTime = 1.5f;   // seconds to look ahead of a hovering vehicle, because it may never land

    static readonly Vector2 BottomLeftMargin = new(4, 4.5f),   // metres at the left and bottom, where the buttons are; less at the bottom of a small view
        TopRightMargin = new(4);   // metres at the right and top, where the counters are
    internal static readonly LayerSet GroundLayers = Layers.CreateSet("Default", "ground", "grabable");

    Vector2 _offset, _offsetVelocity;
    float _extraSize, _extraSizeVelocity, _smoothedAimX;
    bool _isLookingBack;

    /// <summary>Adjusts a view so that it also shows where the target will land, what's behind a player looking back, and any point of interest. Must be called every frame. Targets without gravity are simply centred.</summary>
    /// <param name="lowestGround">The height below which there's nothing to see, if known.</param>
    public (Vector2 Middle, float Size) FrameTarget(Camera camera, SceneObject target, (Vector2 Middle, float Size) view, Vector2? pointOfInterest, Vector2 aim, float delta, float? lowestGround = null)
    {
        if (target.Get<Body>() is { HasGravity: false })
            return (target.Position, view.Size);
        _smoothedAimX = float.Lerp(_smoothedAimX, aim.X, Math.Min(1, AimFollowRate * delta));
        _isLookingBack = _smoothedAimX < (_isLookingBack ? LookForwardThreshold : LookBackThreshold);
        Vector2? landing = PredictLanding(target) is { } spot ? Vector2.Max(spot, new(spot.X, lowestGround ?? spot.Y)) : null;   // on the water instead of under it
        Vector2? lookAheadOffset = target.Get<Rotor>() is { Car.IsRunning: true } ? target.Get<Body>()!.Velocity * LookAheadTime : null;
        bool needsAdjusting = landing != null || lookAheadOffset != null || pointOfInterest != null || _isLookingBack;
        return Ease(view, needsAdjusting ? FitAll(target.Position, landing, lookAheadOffset, pointOfInterest, camera.View.Size / 2 / camera.Size, view) : view, delta);
    }

    /// <summary>Eases towards <paramref name="goal"/>. <paramref name="view"/> is the normal view without any easing, not what the camera currently shows. Must be called every frame, unless <see cref="FrameTarget"/> is.</summary>
    public (Vector2 Middle, float Size) Ease((Vector2 Middle, float Size) view, (Vector2 Middle, float Size) goal, float delta)
    {
        _offset = DampedSpring.MoveTowards(ref _offsetVelocity, _offset, goal.Middle - view.Middle, SmoothTime, delta);
        _extraSize = DampedSpring.MoveTowards(ref _extraSizeVelocity, _extraSize, goal.Size - view.Size, SmoothTime, delta);
        return (view.Middle + _offset, view.Size + _extraSize);
    }

    /// <summary>Starts easing from a view that differs from the next one by <paramref name="offset"/> and <paramref name="extraSize"/>.</summary>
    public void StartEasing(Vector2 offset, float extraSize) => (_offset, _extraSize, _offsetVelocity, _extraSizeVelocity) = (offset, extraSize, default, 0);

    /// <param name="lookAheadOffset">The offset to where the target will soon be, if it's hovering.</param>
    /// <param name="halfView">The offset from the centre to the top right corner of a view of size 1.</param>
    (Vector2 Middle, float Size) FitAll(Vector2 figurePosition, Vector2? landing, Vector2? lookAheadOffset, Vector2? pointOfInterest, Vector2 halfView, (Vector2 Middle, float Size) view)
    {
        Vector2 bottomLeftMargin = BottomLeftMargin with { Y = MathF.Min(BottomLeftMargin.Y, GroundFraming.GroundRatio * 2 * view.Size) };
        Vector2 maxView = 2 * MaxSize * halfView, maxOffset = maxView - bottomLeftMargin - TopRightMargin, flight = (landing ?? figurePosition) - figurePosition;
        if (lookAheadOffset is { } lookAhead)
            flight = Vector2.Lerp(flight, lookAhead, landing == null ? 1 : Math.Clamp((-flight.Y / maxOffset.Y - 1) / (MaxLandingDepth - 1), 0, 1));
        Vector2 flightEnd = figurePosition + Vector2.Clamp(flight, -maxOffset, maxOffset);
        Vector2 low = Vector2.Min(figurePosition, flightEnd) - bottomLeftMargin, high = Vector2.Max(figurePosition, flightEnd) + TopRightMargin;
        if (pointOfInterest is { } point)
        {
            point = figurePosition + Vector2.Clamp(point - figurePosition, new(_isLookingBack ? -MaxInterestDistanceBehind : -MaxInterestDistance, -MaxInterestDistance), new(MaxInterestDistance));
            (low, high) = (Vector2.Min(low, point - new Vector2(InterestMargin)), Vector2.Max(high, point + new Vector2(InterestMargin)));
        }
        if (_isLookingBack)
            low.X = Math.Min(low.X, figurePosition.X - LookBackDistance);
        low = Vector2.Max(low, high - maxView);
        Vector2 minSize = (high - low) / 2 / halfView;
        float size = Math.Max(view.Size, Math.Max(minSize.X, minSize.Y));
        return (Vector2.Clamp(view.Middle, high - size * halfView, low + size * halfView), size);
    }

    /// <summary>Predicts where a body will first hit something, as if it were flying. Returns null for kinematic bodies, figures on their feet, and bodies that won't hit anything in time.</summary>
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
