namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>What would hold it up for good: lying on its roof, whoever lies below it or at its rider's feet, a log that lies against him, or a car that it has caught on.</summary>
public partial class CarVehicle
{
    /// <summary>Slower than this, in metres a second, it rolls over whoever is so many metres near.</summary>
    const float Crawling = 2, PushReach = 0.2f;

    /// <summary>In seconds of gas: who gets nowhere for longer gets up if he has lain for as long, and breaks free of other cars, and of logs that somebody holds up who lies so many metres near.</summary>
    const float Patience = 1, JamReach = 3;

    /// <summary>In degrees: on no road does it lean more.</summary>
    const float Steepest = 60;

    /// <summary>In radians a second: whoever turns faster doesn't lie there.</summary>
    const float Rolling = 1;

    /// <summary>In metres: so far from the ground and from walls it is set upright.</summary>
    const float Room = 0.1f;

    static readonly LayerSet Figures = Layers.Set("stickman", "stickman-enemy", "stickman-ignore"), Things = Layers.Set("Default"), Ground = Layers.Set("ground");

    readonly Collider[] _near = new Collider[64];
    readonly HashSet<SPController> _rolledOver = [];

    /// <summary>They bump into each other again once they are apart.</summary>
    readonly HashSet<CarVehicle> _passed = [];
    float _heldUp;

    /// <summary>For so many seconds it has lain still: who rears up at a wall, or rolls over in water, may come back on his wheels.</summary>
    float _lain;

    bool HasFallenOver => MathF.Abs(Geometry.NormalizeAngle(MainRb.Object.ScreenAngle)) > Steepest;

    /// <summary>Some of what is seen of it passes through the ground.</summary>
    float LowestPoint => AllColliders.Min(static part => part.Bounds.Low.Y);

    /// <summary>Who is free again bumps into everybody.</summary>
    public override void ClearStick()
    {
        foreach (CarVehicle car in _passed)
            if (car.Exists())
                EnableCollision(car, true);
        _passed.Clear();
        SController? rider = Stick;
        base.ClearStick();
        if (rider.Exists())
            foreach (SPController figure in _rolledOver)
                if (figure.Exists())
                    EnableCollision(figure, rider, true);
        _rolledOver.Clear();
    }

    /// <summary>On its roof it would press him into the ground. It is put where it lay, clear of walls and slopes: there may be a ceiling.</summary>
    protected override void SetUpright()
    {
        if (!HasFallenOver)
            return;
        Box lay = GetBounds();
        float ground = LowestPoint, x = lay.Center.X;
        (Vector2 middle, float lean) = (MainRb.Object.Position, MainRb.Object.ScreenAngle);
        foreach (SceneObject part in Object.Children)   // the whole stays where they start over
            part.RotateAround(middle, -lean);
        Box stands = GetBounds();
        float half = stands.Size.X / 2 + Room;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            if (Physics.Raycast(lay.Center, new(side, 0), half, Ground, out RayHit wall))
                x += side * (wall.Distance - half);
        half -= Room;
        foreach (float at in (ReadOnlySpan<float>)[x - half, x, x + half])
            if (Physics.Raycast(new(at, lay.High.Y), -Vector2.UnitY, lay.High.Y - ground, Ground, out RayHit slope))
                ground = Math.Max(ground, slope.Point.Y);
        var way = new Vector2(x - stands.Center.X, ground + Room - LowestPoint);
        foreach (SceneObject part in Object.Children)
            part.Position += way;
        _airtime = MainRb.Spin = 0;   // or gas would turn it over again at once
    }

    void RollOver()
    {
        _rolledOver.RemoveWhere(static figure => !figure.Exists());
        foreach (Collider near in Near(PushReach, Figures))
            if (near.Get<SPhysicsLimb>() is { } limb && limb.physicsController is var figure && figure.Controller != Stick && _rolledOver.Add(figure))
            {
                figure.EnableCollisonWith(AllColliders, false);
                EnableCollision(figure, Stick!, false);
            }
    }

    void BreakFree()
    {
        if (_lain > Patience && Stick!.IsPlayer)
        {
            SetUpright();
            SitAnew();
        }
        foreach (Collider near in Near(0, Things))
            if (near.GetInParents<CarVehicle>() is { } car && car != this && _passed.Add(car))
                EnableCollision(car, false);
        List<Collider> fallen = [];
        foreach (Collider near in Near(JamReach, Figures))
            if (near.Get<SPhysicsLimb>() is { physicsController: { Controller.IsPlayer: false, HasFallen: true } })
                fallen.Add(near);
        foreach (Collider near in Near(JamReach, Things))
            if (near.Body is { Kinematic: false } && near.GetInParents<Vehicle>() == null)
                fallen.ForEach(limb => limb.Ignore(near, true));
    }

    Span<Collider> Near(float reach, LayerSet layers)
    {
        Box place = GetBounds().Expanded(reach);
        return _near.AsSpan(0, Physics.OverlapBox(place.Center, place.Size, 0, layers, _near, triggers: false));
    }

    void LeaveBehind() => _passed.RemoveWhere(car =>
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
