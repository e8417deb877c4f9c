using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>Gives its object a mass and moves it. The colliders on and below the object are its form.</summary>
public sealed class Body : Component
{
    const float SpeedLimit = 200, SpinLimit = 157;

    /// <summary>Inertia for each kilogram of a body without colliders: that of a disc of 10 cm.</summary>
    const float BareInertia = 0.005f;

    float? _inertia;
    Vector2? _center, _goal;
    Vector2 _velocityBefore;
    float? _goalAngle;
    Body? _above;
    Pose _before, _shown;
    FlatJoint? _rail;
    bool _isWeighed, _isCarried;
    long _lastShow;

    public float Mass { get; set { field = MathF.Max(value, 1e-4f); Reweigh(); } } = 1;

    /// <summary>Around the centre. Follows from the colliders unless set.</summary>
    public float Inertia { get => _inertia ?? Settled.Inertia - Mass * Settled.LocalCenter.ToVector().LengthSquared(); set { _inertia = value; Reweigh(); } }

    /// <summary>Where its weight sits, in its object. Follows from the colliders unless set.</summary>
    public Vector2 Center { get => _center ?? Settled.LocalCenter.ToVector() / Form; set { _center = value; Reweigh(); } }

    /// <summary>Moves only as told and is pushed by nothing. Stands still when it becomes so.</summary>
    public bool Kinematic
    {
        get => Flat.BodyType == BodyType.Kinematic;
        set
        {
            if (value == Kinematic) return;
            Flat.BodyType = value ? BodyType.Kinematic : BodyType.Dynamic;
            Velocity = default;
            Spin = 0;
            Reweigh();
        }
    }

    public Vector2 Velocity { get => Flat.LinearVelocity.ToVector(); set => Flat.LinearVelocity = value.ToFlat(); }

    /// <summary>Radians per second.</summary>
    public float Spin { get => Flat.AngularVelocity; set { if (!FreezeTurn) Flat.AngularVelocity = value; } }

    public Vector2 VelocityAt(Vector2 point) => Settled.GetLinearVelocityFromWorldPoint(point.ToFlat()).ToVector();

    public float MaxSpeed { get; set => field = Math.Clamp(value, 0, SpeedLimit); } = SpeedLimit;
    public float MaxSpin { get; set => field = Math.Clamp(value, 0, SpinLimit); } = 50;

    /// <summary>The share of its speed that it loses per second.</summary>
    public float Drag { get => Flat.LinearDamping; set => Flat.LinearDamping = value; }
    public float SpinDrag { get => Flat.AngularDamping; set => Flat.AngularDamping = value; }

    public bool HasGravity { get => !Flat.IgnoreGravity; set { Flat.IgnoreGravity = !value; Wake(); } }

    /// <summary>Off: it passes through everything and no trigger notices it. Rays and overlaps still find it.</summary>
    public bool Collides { get; set { field = value; FilterAgain(); } } = true;

    /// <summary>Layers that it meets whatever the table says.</summary>
    public LayerSet ExtraLayers { get; set { field = value; FilterAgain(); } }

    /// <summary>Never passes through moving bodies either, as every body does with fixed colliders.</summary>
    public bool Fast { get => Flat.IsBullet; set => Flat.IsBullet = value; }

    public bool FreezeX { get; set { field = value; Reweigh(); } }
    public bool FreezeY { get; set { field = value; Reweigh(); } }
    public bool FreezeTurn { get => Flat.FixedRotation; set { Flat.FixedRotation = value; Reweigh(); } }

    public Interpolation Smoothing { get; set; } = Interpolation.Interpolate;

    public bool IsAsleep => !Flat.Awake;
    public void Wake() => Flat.Awake = true;

    /// <summary>Where the last step left its object, which may be drawn a little behind.</summary>
    public Place Simulated
    {
        get
        {
            Pose pose = Pose.Of(Settled);
            float angle = Geometry.Turn(float.RadiansToDegrees(pose.Turn));
            return new(pose.At, Object.Mirrored ? -angle : angle, Object.Mirrored, Object.WorldScale);
        }
    }

    public void Push(Vector2 force, ForceKind kind = ForceKind.Force) => PushAt(force, Settled.WorldCenter.ToVector(), kind);

    public void PushAt(Vector2 force, Vector2 point, ForceKind kind = ForceKind.Force)
    {
        if (kind is ForceKind.VelocityChange or ForceKind.Acceleration) force *= Mass;
        if (kind is ForceKind.Force or ForceKind.Acceleration) Settled.ApplyForce(force.ToFlat(), point.ToFlat());
        else Settled.ApplyLinearImpulse(force.ToFlat(), point.ToFlat());
    }

    /// <summary>Along its own axes: x is the object's Right.</summary>
    public void PushOwn(Vector2 force, ForceKind kind = ForceKind.Force) => Push(Object.Right * force.X + Object.Up * force.Y, kind);

    public void Twist(float torque, ForceKind kind = ForceKind.Force)
    {
        if (kind is ForceKind.VelocityChange or ForceKind.Acceleration) torque *= Inertia;
        if (kind is ForceKind.Force or ForceKind.Acceleration) Settled.ApplyTorque(torque);
        else Settled.ApplyAngularImpulse(torque);
    }

    /// <summary>Pushes away from the centre, less with the distance of its nearest point and not at all beyond the radius. 'lift' lowers the centre, so that more of the push goes up.</summary>
    public void Blast(float strength, Vector2 center, float radius, float lift = 0, ForceKind kind = ForceKind.Force)
    {
        Vector2 hit = Nearest(center);
        float share = 1 - Vector2.Distance(hit, center) / radius;
        if (!(share > 0)) return;
        Vector2 away = Geometry.Unit((hit == center ? Settled.WorldCenter.ToVector() : hit) - center + new Vector2(0, lift));
        PushAt((away == default ? Vector2.UnitY : away) * strength * share, hit, kind);
    }

    /// <summary>A kinematic body travels there within the next step, carrying and pushing what it touches; any other is put there.</summary>
    public void MoveTo(Vector2 point) { _goal = point; Wake(); }

    /// <summary>As MoveTo, the short way round.</summary>
    public void TurnTo(float angle) { _goalAngle = angle; Wake(); }

    // ---- for the simulation

    internal readonly FlatBody Flat = new() { BodyType = BodyType.Dynamic, AngularDamping = 0.05f };

    internal bool IsSimulated => Flat.World is not null;

    /// <summary>The scale of its object as seen: what the solver has is already scaled and mirrored.</summary>
    internal Vector2 Form { get; private set; } = Vector2.One;

    /// <summary>0 for what nothing moves or turns.</summary>
    internal float InverseMass { get; private set; }
    internal float InverseInertia { get; private set; }

    /// <summary>The speed that a blow of 1 N·s along a direction gives to a point.</summary>
    internal float YieldAt(Vector2 point, Vector2 direction)
    {
        Vector2 arm = point - Flat.WorldCenter.ToVector();
        float lever = arm.X * direction.Y - arm.Y * direction.X;
        return InverseMass + InverseInertia * lever * lever;
    }

    /// <summary>When the step began, before anything was hit.</summary>
    internal Vector2 VelocityBefore => IsAsleep ? default : _velocityBefore;

    /// <summary>To be weighed again before the next step.</summary>
    internal void Unweigh() => _isWeighed = false;

    /// <summary>Takes over whatever has changed: the body it hangs below, scale and mirroring, and the place if somebody else has moved it.</summary>
    internal void Settle(Body? above)
    {
        _above = above;
        Form = Simulation.FormOf(Object);
        Pose place = Pose.Of(Object);
        if (!place.IsNear(_shown)) Put(place);
    }

    /// <summary>The solver weighs by area, and forgets what it was told whenever a fixture or the kind of the body changes.</summary>
    internal void Weigh()
    {
        if (_isWeighed) return;
        _isWeighed = true;
        Flat.ResetMassData();
        (InverseMass, InverseInertia) = (0, 0);
        if (Kinematic) return;
        float area = Flat.Mass, inertia = (Flat.Inertia - area * Flat.LocalCenter.ToVector().LengthSquared()) / area;
        Vector2 middle = Flat.LocalCenter.ToVector(), center = _center * Form ?? middle;
        inertia = _inertia ?? Mass * (inertia > 0 ? inertia + Vector2.DistanceSquared(middle, center) : BareInertia);
        foreach (Joint joint in Simulation.Joints) inertia = MathF.Max(inertia, joint.LeastInertia(this, center));
        Flat.Mass = Mass;
        Flat.LocalCenter = center.ToFlat();
        Flat.Inertia = inertia + Mass * center.LengthSquared();
        (InverseMass, InverseInertia) = (1 / Mass, FreezeTurn ? 0 : 1 / inertia);
        LayRail();
    }

    internal void BeforeStep()
    {
        _before = Pose.Of(Flat);
        if (_goal is not null || _goalAngle is not null) Travel();
        Limit();
        _velocityBefore = Velocity;
    }

    /// <summary>The solver's own limit allows the more, the finer the step is divided.</summary>
    internal void Limit()
    {
        if (IsAsleep || Kinematic) return;
        float speed = Velocity.Length();
        if (speed > MaxSpeed) Velocity *= MaxSpeed / speed;
        if (MathF.Abs(Spin) > MaxSpin) Spin = MathF.CopySign(MaxSpin, Spin);
    }

    internal void AfterStep()
    {
        if (_goal is null && _goalAngle is null) return;
        (_goal, _goalAngle) = (null, null);
        if (!Kinematic) return;
        Velocity = default;
        Spin = 0;
    }

    /// <summary>
    /// Brings its object to where it is between the last two steps; a share of 1 is the end of the last. A body below another is written after it
    /// and stays where it is itself. 'show' counts these rounds.
    /// </summary>
    internal void Show(float share, long show)
    {
        if (_lastShow == show) return;
        _lastShow = show;
        _above?.Show(share, show);
        Pose now = Pose.Of(Flat), pose = Smoothing == Interpolation.None || IsAsleep ? now : Pose.Between(_before, now, share);
        _isCarried = _above?._isCarried == true || pose != _shown;
        if (!_isCarried) return;
        _shown = pose;
        Object.Follow(pose.At, Geometry.Turn(float.RadiansToDegrees(pose.Turn)));
    }

    private protected override void OnSwitched(bool on)
    {
        Unweigh();
        if (on) Simulation.Add(this); else Simulation.Remove(this);
        Simulation.Note(Object);
    }

    FlatBody Settled { get { Simulation.Settle(); return Flat; } }

    void Put(Pose place)
    {
        Simulation.Put(Flat, place);
        _before = _shown = place;
        if (_rail is not null) Unweigh();
    }

    void Reweigh()
    {
        Unweigh();
        if (IsSimulated) Simulation.Note(Object);
    }

    void Travel()
    {
        Pose now = Pose.Of(Flat);
        Vector2 way = _goal - now.At ?? default;
        float angle = _goalAngle is { } goal ? float.DegreesToRadians(Object.Mirrored ? -goal : goal) : now.Turn, turn = MathF.IEEERemainder(angle - now.Turn, MathF.Tau);
        const float step = (float)Clock.Step;
        if (!Kinematic || way.Length() > SpeedLimit * step) 
        {
            Put(new(now.At + way, now.Turn + turn));
            Simulation.Note(Object);
            return;
        }
        Velocity = way / step;
        Spin = turn / step;
    }

    /// <summary>A frozen axis is a rail in the world: what pushes against it meets the world's mass, and the body still falls asleep.</summary>
    void LayRail()
    {
        _rail?.World?.Remove(_rail);
        FlatVector at = Flat.WorldCenter;
        _rail = (FreezeX, FreezeY) switch
        {
            (true, true) => new RevoluteJoint(Simulation.Ground, Flat, at, useWorldCoordinates: true),
            (true, false) => new WheelJoint(Simulation.Ground, Flat, at, new(0, 1), useWorldCoordinates: true),
            (false, true) => new WheelJoint(Simulation.Ground, Flat, at, new(1, 0), useWorldCoordinates: true),
            _ => null,
        };
        if (_rail is not null) Simulation.World.Add(_rail);
    }

    Vector2 Nearest(Vector2 point)
    {
        Vector2 best = Settled.Position.ToVector();
        float least = float.MaxValue;
        foreach (Fixture fixture in Flat.FixtureList)
            if (((Collider)fixture.Tag).Nearest(point) is var near && Vector2.Distance(near, point) is var distance && distance < least) (best, least) = (near, distance);
        return best;
    }

    void FilterAgain()
    {
        foreach (Fixture fixture in Flat.FixtureList) ((Collider)fixture.Tag).FilterAgain();
    }
}
