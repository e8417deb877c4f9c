using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Gives its object a mass and moves it. The colliders on and below the object are its form.</summary>
public sealed partial class Body : Component
{
    const float SpeedLimit = 200, SpinLimit = 157;

    float? _inertia;
    Vector2? _center;

    public float Mass { get; set { field = MathF.Max(value, 1e-4f); MassChanged(); } } = 1;

    /// <summary>Around the centre. Follows from the colliders unless set.</summary>
    public float Inertia
    {
        get => _inertia ?? Synced.Inertia - Mass * Synced.LocalCenter.ToVector().LengthSquared();
        set
        {
            _inertia = value;
            MassChanged();
        }
    }

    /// <summary>Where its weight sits, in its object. Follows from the colliders unless set.</summary>
    public Vector2 Center { get => _center ?? Synced.LocalCenter.ToVector() / SignedScale; set { _center = value; MassChanged(); } }

    /// <summary>Moves only as told and is pushed by nothing. Stands still when it becomes so.</summary>
    public bool Kinematic
    {
        get => SolverBody.BodyType == BodyType.Kinematic;
        set
        {
            if (value == Kinematic)
                return;
            SolverBody.BodyType = value ? BodyType.Kinematic : BodyType.Dynamic;
            if (value)
                Stop();
            MassChanged();
        }
    }

    public Vector2 Velocity { get => SolverBody.LinearVelocity.ToVector(); set => SolverBody.LinearVelocity = value.ToSolver(); }

    /// <summary>Radians per second.</summary>
    public float Spin
    {
        get => SolverBody.AngularVelocity;
        set
        {
            if (!FreezeTurn)
                SolverBody.AngularVelocity = value;
        }
    }

    public Vector2 VelocityAt(Vector2 point) => Synced.GetLinearVelocityFromWorldPoint(point.ToSolver()).ToVector();

    /// <summary>Its joints bear hard impacts, though they may open a little. For others the whole world takes finer steps then, at four times the cost.</summary>
    public bool ToleratesImpacts;

    public float MaxSpeed { get; set => field = Math.Clamp(value, 0, SpeedLimit); } = SpeedLimit;
    public float MaxSpin { get; set => field = Math.Clamp(value, 0, SpinLimit); } = 50;

    /// <summary>Per second: at 1 it has a third of its speed left after the first.</summary>
    public float Drag { get => SolverBody.LinearDamping; set => SolverBody.LinearDamping = value; }
    public float SpinDrag { get => SolverBody.AngularDamping; set => SolverBody.AngularDamping = value; }

    public bool HasGravity { get => !SolverBody.IgnoreGravity; set { SolverBody.IgnoreGravity = !value; Wake(); } }

    /// <summary>Off: it passes through everything and no trigger notices it. Rays and overlaps still find it.</summary>
    public bool Collides { get; set { field = value; Refilter(); } } = true;

    /// <summary>Layers that it meets whatever the table says.</summary>
    public LayerSet ExtraLayers { get; set { field = value; Refilter(); } }

    /// <summary>Never passes through moving bodies either, as every body does with fixed colliders.</summary>
    public bool CollidesContinuously { get; set; }

    public bool FreezeX { get; set { field = value; MassChanged(); } }
    public bool FreezeY { get; set { field = value; MassChanged(); } }
    public bool FreezeTurn { get => SolverBody.FixedRotation; set { SolverBody.FixedRotation = value; MassChanged(); } }

    public Interpolation Smoothing { get; set; } = Interpolation.Interpolate;

    public bool IsAsleep => !SolverBody.Awake;
    public void Wake() => SolverBody.Awake = true;

    /// <summary>It stops as it is until something touches, pushes or moves it. What it hangs together with has to sleep too, or wakes it again.</summary>
    public void Sleep() => SolverBody.Awake = false;

    /// <summary>Where the last step left its object, which may be drawn a little behind.</summary>
    public Transform2D SimulatedTransform
    {
        get
        {
            Pose pose = Pose.Of(Synced);
            float angle = Geometry.NormalizeAngle(float.RadiansToDegrees(pose.Angle));
            return new(pose.Position, Object.Mirrored ? -angle : angle, Object.Mirrored, Object.WorldScale);
        }
    }

    public void AddForce(Vector2 force, ForceKind kind = ForceKind.Force) => AddForceAt(force, Synced.WorldCenter.ToVector(), kind);

    public void AddForceAt(Vector2 force, Vector2 point, ForceKind kind = ForceKind.Force)
    {
        if (kind is ForceKind.VelocityChange or ForceKind.Acceleration)
            force *= Mass;
        if (kind is ForceKind.Force or ForceKind.Acceleration)
            Synced.ApplyForce(force.ToSolver(), point.ToSolver());
        else
            Synced.ApplyLinearImpulse(force.ToSolver(), point.ToSolver());
    }

    /// <summary>Along its own axes: x is the object's Right.</summary>
    public void AddLocalForce(Vector2 force, ForceKind kind = ForceKind.Force) => AddForce(Object.Right * force.X + Object.Up * force.Y, kind);

    public void AddTorque(float torque, ForceKind kind = ForceKind.Force)
    {
        if (kind is ForceKind.VelocityChange or ForceKind.Acceleration)
            torque *= Inertia;
        if (kind is ForceKind.Force or ForceKind.Acceleration)
            Synced.ApplyTorque(torque);
        else
            Synced.ApplyAngularImpulse(torque);
    }

    /// <summary>Pushes away from the centre, less with the distance of its nearest point and not at all beyond the radius. 'lift' lowers the centre, so that more of the push goes up.</summary>
    public void Blast(float strength, Vector2 center, float radius, float lift)
    {
        Vector2 hit = Nearest(center);
        float fraction = 1 - Vector2.Distance(hit, center) / radius;
        if (!(fraction > 0))
            return;
        Vector2 away = Geometry.Normalize((hit == center ? Synced.WorldCenter.ToVector() : hit) - center + new Vector2(0, lift));
        AddForceAt((away == default ? Vector2.UnitY : away) * strength * fraction, hit, ForceKind.Impulse);
    }

    /// <summary>A kinematic body travels there within the next step, carrying and pushing what it touches; any other is put there.</summary>
    public void MoveTo(Vector2 point)
    {
        _targetPosition = point;
        Wake();
    }

    /// <summary>The same for its object's Angle, the short way round.</summary>
    public void TurnTo(float angle)
    {
        _targetAngle = angle;
        Wake();
    }
}
