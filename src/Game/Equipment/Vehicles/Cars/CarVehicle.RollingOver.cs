namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>What would hold it up for good: lying on its roof, whoever lies below it or at its rider's feet, a log that lies against him, or a car that it has caught on.</summary>
public partial class CarVehicle
{
    /// <summary>Slower than this, in metres a second, it rolls over whoever is so many metres near.</summary>
    const float StuckSpeed = 2, RollOverReach = 0.2f;

    /// <summary>In seconds of gas: who gets nowhere for longer gets up if he has lain for as long, and breaks free of other cars, and of logs that somebody holds up who lies so many metres near.</summary>
    const float StuckTimeout = 1, JamReach = 3;

    /// <summary>In degrees: on no road does it lean more.</summary>
    const float MaxUprightAngle = 60;

    /// <summary>In radians a second: whoever turns faster doesn't lie there.</summary>
    const float MaxRestingSpin = 1;

    /// <summary>In metres: so far from the ground and from walls it is set upright.</summary>
    const float Clearance = 0.1f;

    static readonly LayerSet FigureLayers = Layers.Set("stickman", "stickman-enemy", "stickman-ignore"), ObjectLayers = Layers.Set("Default"), GroundLayers = Layers.Set("ground");

    readonly Collider[] _nearbyColliders = new Collider[64];
    readonly HashSet<SPController> _rolledOverFigures = [];

    /// <summary>They bump into each other again once they are apart.</summary>
    readonly HashSet<CarVehicle> _ignoredCars = [];
    float _stuckTime;

    /// <summary>For so many seconds it has lain still: who rears up at a wall, or rolls over in water, may come back on his wheels.</summary>
    float _overturnedTime;

    bool HasFallenOver => MathF.Abs(Geometry.NormalizeAngle(MainRb.Object.ScreenAngle)) > MaxUprightAngle;

    /// <summary>Some of what is seen of it passes through the ground.</summary>
    float LowestPoint => AllColliders.Min(static part => part.Bounds.Low.Y);

    /// <summary>Who is free again bumps into everybody.</summary>
    public override void ClearStick()
    {
        foreach (CarVehicle car in _ignoredCars)
            if (car.Exists())
                EnableCollision(car, true);
        _ignoredCars.Clear();
        SController? rider = Stick;
        base.ClearStick();
        if (rider.Exists())
            foreach (SPController figure in _rolledOverFigures)
                if (figure.Exists())
                    EnableCollision(figure, rider, true);
        _rolledOverFigures.Clear();
    }

    /// <summary>On its roof it would press him into the ground. It is put where it lay, clear of walls and slopes: there may be a ceiling.</summary>
    protected override void SetUpright()
    {
        if (!HasFallenOver)
            return;
        Box fallenBounds = GetBounds();
        float ground = LowestPoint, x = fallenBounds.Center.X;
        (Vector2 middle, float tilt) = (MainRb.Object.Position, MainRb.Object.ScreenAngle);
        foreach (SceneObject part in Object.Children)   // the whole stays where they start over
            part.RotateAround(middle, -tilt);
        Box uprightBounds = GetBounds();
        float halfWidth = uprightBounds.Size.X / 2 + Clearance;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            if (Physics.Raycast(fallenBounds.Center, new(side, 0), halfWidth, GroundLayers, out RayHit wall))
                x += side * (wall.Distance - halfWidth);
        halfWidth -= Clearance;
        foreach (float at in (ReadOnlySpan<float>)[x - halfWidth, x, x + halfWidth])
            if (Physics.Raycast(new(at, fallenBounds.High.Y), -Vector2.UnitY, fallenBounds.High.Y - ground, GroundLayers, out RayHit slope))
                ground = Math.Max(ground, slope.Point.Y);
        var offset = new Vector2(x - uprightBounds.Center.X, ground + Clearance - LowestPoint);
        foreach (SceneObject part in Object.Children)
            part.Position += offset;
        _airtime = MainRb.Spin = 0;   // or gas would turn it over again at once
    }

    void IgnoreNearbyFigures()
    {
        _rolledOverFigures.RemoveWhere(static figure => !figure.Exists());
        foreach (Collider near in FindNearby(RollOverReach, FigureLayers))
            if (near.Get<SPhysicsLimb>() is { } limb && limb.physicsController is var figure && figure.Controller != Stick && _rolledOverFigures.Add(figure))
            {
                figure.EnableCollisonWith(AllColliders, false);
                EnableCollision(figure, Stick!, false);
            }
    }

    void BreakFree()
    {
        if (_overturnedTime > StuckTimeout && Stick!.IsPlayer)
        {
            SetUpright();
            ReseatRider();
        }
        foreach (Collider near in FindNearby(0, ObjectLayers))
            if (near.GetInParents<CarVehicle>() is { } car && car != this && _ignoredCars.Add(car))
                EnableCollision(car, false);
        List<Collider> fallen = [];
        foreach (Collider near in FindNearby(JamReach, FigureLayers))
            if (near.Get<SPhysicsLimb>() is { physicsController: { Controller.IsPlayer: false, HasFallen: true } })
                fallen.Add(near);
        foreach (Collider near in FindNearby(JamReach, ObjectLayers))
            if (near.Body is { Kinematic: false } && near.GetInParents<Vehicle>() == null)
                fallen.ForEach(limb => limb.Ignore(near, true));
    }

    Span<Collider> FindNearby(float reach, LayerSet layers)
    {
        Box place = GetBounds().Expanded(reach);
        return _nearbyColliders.AsSpan(0, Physics.OverlapBox(place.Center, place.Size, 0, layers, _nearbyColliders, triggers: false));
    }

    void RestoreCarCollisions() => _ignoredCars.RemoveWhere(car =>
    {
        bool isApart = !car.Exists() || !car.GetBounds().Overlaps(GetBounds());
        if (isApart && car.Exists())
            EnableCollision(car, true);
        return isApart;
    });

    void EnableCollision(CarVehicle car, bool enable)
    {
        foreach (Collider own in AllColliders)
            foreach (Collider other in car.AllColliders)
                own.Ignore(other, !enable);
        Stick?.physicsController.EnableCollisonWith(car.AllColliders, enable);
    }

    static void EnableCollision(SPController figure, SController rider, bool enable)
    {
        foreach (SPhysicsLimb limb in rider.physicsController.physicsLimbs)
            figure.EnableCollisonWith(limb.col, enable);
    }
}
