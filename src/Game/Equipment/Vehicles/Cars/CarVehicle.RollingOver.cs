namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Frees the car when it's stuck on its roof, on other cars, or on fallen figures and the logs they hold up.</summary>
public partial class CarVehicle
{
    const float MaxStuckSpeed = 2,   // m/s
        RollOverRange = 0.2f;   // metres; a slow car can drive over figures this close
    const float StuckTimeout = 1,   // seconds of acceleration without getting anywhere
        ObstacleSearchRange = 3;   // metres around a stuck car within which fallen figures stop holding up logs
    const float MaxUprightAngle = 60;   // degrees; no road is steeper
    const float MaxRestingSpin = 1;   // rad/s; an overturned car that spins faster isn't at rest yet
    const float Clearance = 0.1f;   // metres from the ground and walls when the car is set upright

    static readonly LayerSet FigureLayers = Layers.CreateSet("stickman", "stickman-enemy", "stickman-ignore"), ObjectLayers = Layers.CreateSet("Default"), GroundLayers = Layers.CreateSet("ground");

    readonly Collider[] _nearbyColliders = new Collider[64];
    readonly HashSet<SPController> _rolledOverFigures = [];

    /// <summary>The cars this car passes through until they no longer overlap.</summary>
    readonly HashSet<CarVehicle> _ignoredCars = [];
    float _stuckTime;   // seconds

    /// <summary>How long the car has been overturned and at rest, in seconds. While it's still spinning, it may land back on its wheels.</summary>
    float _overturnedTime;

    bool HasFallenOver => MathF.Abs(Geometry.NormalizeAngle(MainRb.Object.ScreenAngle)) > MaxUprightAngle;

    /// <summary>The lowest point of the colliders. The sprites can't be used, because parts of them reach into the ground.</summary>
    float LowestPoint => AllColliders.Min(static part => part.Bounds.Low.Y);

    /// <summary>Drops the rider, and restores collisions between the rider and any cars or figures this car was passing through.</summary>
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

    /// <summary>Turns an overturned car the right way up, so it doesn't press its new rider into the ground. Keeps the car clear of walls and slopes.</summary>
    protected override void SetUpright()
    {
        if (!HasFallenOver)
            return;
        Box fallenBounds = GetBounds();
        float ground = LowestPoint, x = fallenBounds.Center.X;
        (Vector2 center, float tilt) = (MainRb.Object.Position, MainRb.Object.ScreenAngle);
        foreach (SceneObject part in Object.Children)   // not the root, which marks where the car restarts
            part.RotateAround(center, -tilt);
        Box uprightBounds = GetBounds();
        float halfWidth = uprightBounds.Size.X / 2 + Clearance;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            if (Physics.Raycast(fallenBounds.Center, new(side, 0), halfWidth, GroundLayers, out RayHit wall))
                x += side * (wall.Distance - halfWidth);
        halfWidth -= Clearance;
        foreach (float rayX in (ReadOnlySpan<float>)[x - halfWidth, x, x + halfWidth])
            if (Physics.Raycast(new(rayX, fallenBounds.High.Y), -Vector2.UnitY, fallenBounds.High.Y - ground, GroundLayers, out RayHit slope))
                ground = Math.Max(ground, slope.Point.Y);
        var offset = new Vector2(x - uprightBounds.Center.X, ground + Clearance - LowestPoint);
        foreach (SceneObject part in Object.Children)
            part.Position += offset;
        _airtime = MainRb.Spin = 0;   // otherwise, accelerating would turn the car over again immediately
    }

    void IgnoreNearbyFigures()
    {
        _rolledOverFigures.RemoveWhere(static figure => !figure.Exists());
        foreach (Collider nearby in FindNearbyColliders(RollOverRange, FigureLayers))
            if (nearby.Get<SPhysicsLimb>() is { } limb && limb.physicsController is var figure && figure.Controller != Stick && _rolledOverFigures.Add(figure))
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
        foreach (Collider nearby in FindNearbyColliders(0, ObjectLayers))
            if (nearby.GetInParents<CarVehicle>() is { } car && car != this && _ignoredCars.Add(car))
                EnableCollision(car, false);
        List<Collider> fallenLimbs = [];
        foreach (Collider nearby in FindNearbyColliders(ObstacleSearchRange, FigureLayers))
            if (nearby.Get<SPhysicsLimb>() is { physicsController: { Controller.IsPlayer: false, HasFallen: true } })
                fallenLimbs.Add(nearby);
        foreach (Collider nearby in FindNearbyColliders(ObstacleSearchRange, ObjectLayers))
            if (nearby.Body is { Kinematic: false } && nearby.GetInParents<Vehicle>() == null)
                fallenLimbs.ForEach(limb => limb.Ignore(nearby, true));
    }

    Span<Collider> FindNearbyColliders(float margin, LayerSet layers)
    {
        Box area = GetBounds().Expanded(margin);
        return _nearbyColliders.AsSpan(0, Physics.OverlapBox(area.Center, area.Size, 0, layers, _nearbyColliders, includeTriggers: false));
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
        foreach (Collider ownCollider in AllColliders)
            foreach (Collider otherCollider in car.AllColliders)
                ownCollider.Ignore(otherCollider, !enable);
        Stick?.physicsController.EnableCollisonWith(car.AllColliders, enable);
    }

    static void EnableCollision(SPController figure, SController rider, bool enable)
    {
        foreach (SPhysicsLimb limb in rider.physicsController.physicsLimbs)
            figure.EnableCollisonWith(limb.col, enable);
    }
}
