using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Gives its object a mass and moves it. The colliders on and below the object are its form.</summary>
public sealed partial class Body : Component
{
    const float SpeedLimit = 200, SpinLimit = 157;

    float? _inertia;
    Vector2? _center;

    public float Mass { get; set { field = MathF.Max(value, 1e-4f); Reweigh(); } } = 1;

    /// <summary>Around the centre. Follows from the colliders unless set.</summary>
    public float Inertia
    {
        get => _inertia ?? Settled.Inertia - Mass * Settled.LocalCenter.ToVector().LengthSquared();
        set
        {
            _inertia = value;
            Reweigh();
        }
    }

    /// <summary>Where its weight sits, in its object. Follows from the colliders unless set.</summary>
    public Vector2 Center { get => _center ?? Settled.LocalCenter.ToVector() / Form; set { _center = value; Reweigh(); } }

    /// <summary>Moves only as told and is pushed by nothing. Stands still when it becomes so.</summary>
    public bool Kinematic
    {
        get => Flat.BodyType == BodyType.Kinematic;
        set
        {
            if (value == Kinematic)
                return;
            Flat.BodyType = value ? BodyType.Kinematic : BodyType.Dynamic;
            if (value)
                Stop();
            Reweigh();
        }
    }

    public Vector2 Velocity { get => Flat.LinearVelocity.ToVector(); set => Flat.LinearVelocity = value.ToFlat(); }

    /// <summary>Radians per second.</summary>
    public float Spin
    {
        get => Flat.AngularVelocity;
        set
        {
            if (!FreezeTurn)
                Flat.AngularVelocity = value;
        }
    }

    public Vector2 VelocityAt(Vector2 point) => Settled.GetLinearVelocityFromWorldPoint(point.ToFlat()).ToVector();

    /// <summary>Its joints bear hard impacts, though they may open a little. For others the whole world takes finer steps then, at four times the cost.</summary>
    public bool Braced;

    public float MaxSpeed { get; set => field = Math.Clamp(value, 0, SpeedLimit); } = SpeedLimit;
    public float MaxSpin { get; set => field = Math.Clamp(value, 0, SpinLimit); } = 50;

    /// <summary>Per second: at 1 it has a third of its speed left after the first.</summary>
    public float Drag { get => Flat.LinearDamping; set => Flat.LinearDamping = value; }
    public float SpinDrag { get => Flat.AngularDamping; set => Flat.AngularDamping = value; }

    public bool HasGravity { get => !Flat.IgnoreGravity; set { Flat.IgnoreGravity = !value; Wake(); } }

    /// <summary>Off: it passes through everything and no trigger notices it. Rays and overlaps still find it.</summary>
    public bool Collides { get; set { field = value; FilterAgain(); } } = true;

    /// <summary>Layers that it meets whatever the table says.</summary>
    public LayerSet ExtraLayers { get; set { field = value; FilterAgain(); } }

    /// <summary>Never passes through moving bodies either, as every body does with fixed colliders.</summary>
    public bool Fast { get; set; }

    public bool FreezeX { get; set { field = value; Reweigh(); } }
    public bool FreezeY { get; set { field = value; Reweigh(); } }
    public bool FreezeTurn { get => Flat.FixedRotation; set { Flat.FixedRotation = value; Reweigh(); } }

    public Interpolation Smoothing { get; set; } = Interpolation.Interpolate;

    public bool IsAsleep => !Flat.Awake;
    public void Wake() => Flat.Awake = true;

    /// <summary>It stops as it is until something touches, pushes or moves it. What it hangs together with has to sleep too, or wakes it again.</summary>
    public void Sleep() => Flat.Awake = false;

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
        if (kind is ForceKind.VelocityChange or ForceKind.Acceleration)
            force *= Mass;
        if (kind is ForceKind.Force or ForceKind.Acceleration)
            Settled.ApplyForce(force.ToFlat(), point.ToFlat());
        else
            Settled.ApplyLinearImpulse(force.ToFlat(), point.ToFlat());
    }

    /// <summary>Along its own axes: x is the object's Right.</summary>
    public void PushOwn(Vector2 force, ForceKind kind = ForceKind.Force) => Push(Object.Right * force.X + Object.Up * force.Y, kind);

    public void Twist(float torque, ForceKind kind = ForceKind.Force)
    {
        if (kind is ForceKind.VelocityChange or ForceKind.Acceleration)
            torque *= Inertia;
        if (kind is ForceKind.Force or ForceKind.Acceleration)
            Settled.ApplyTorque(torque);
        else
            Settled.ApplyAngularImpulse(torque);
    }

    /// <summary>Pushes away from the centre, less with the distance of its nearest point and not at all beyond the radius. 'lift' lowers the centre, so that more of the push goes up.</summary>
    public void Blast(float strength, Vector2 center, float radius, float lift)
    {
        Vector2 hit = Nearest(center);
        float share = 1 - Vector2.Distance(hit, center) / radius;
        if (!(share > 0))
            return;
        Vector2 away = Geometry.Unit((hit == center ? Settled.WorldCenter.ToVector() : hit) - center + new Vector2(0, lift));
        PushAt((away == default ? Vector2.UnitY : away) * strength * share, hit, ForceKind.Impulse);
    }

    /// <summary>A kinematic body travels there within the next step, carrying and pushing what it touches; any other is put there.</summary>
    public void MoveTo(Vector2 point)
    {
        _goal = point;
        Wake();
    }

    /// <summary>The same for its object's Angle, the short way round.</summary>
    public void TurnTo(float angle)
    {
        _goalAngle = angle;
        Wake();
    }
}
