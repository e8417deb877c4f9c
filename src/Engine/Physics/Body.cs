using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>Gives its object a mass and moves it. Its shape consists of the colliders on the object and its descendants, except those of other bodies.</summary>
public sealed partial class Body : Component
{
    const float SpeedLimit = 200, SpinLimit = 157;   // m/s and rad/s

    float? _inertia;
    Vector2? _center;

    public float Mass { get; set { field = MathF.Max(value, 1e-4f); MassChanged(); } } = 1;

    /// <summary>The moment of inertia in kg·m², around the centre of mass. Calculated from the colliders unless set.</summary>
    public float Inertia
    {
        get => _inertia ?? SyncedSolverBody.Inertia - Mass * SyncedSolverBody.LocalCenter.ToVector().LengthSquared();
        set
        {
            _inertia = value;
            MassChanged();
        }
    }

    /// <summary>The centre of mass in the object's local space. Calculated from the colliders unless set.</summary>
    public Vector2 Center { get => _center ?? SyncedSolverBody.LocalCenter.ToVector() / SignedScale; set { _center = value; MassChanged(); } }

    /// <summary>Whether the body can't be pushed, and only moves when told to. Turning this on stops the body.</summary>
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

    /// <summary>The angular velocity in radians per second.</summary>
    public float Spin
    {
        get => SolverBody.AngularVelocity;
        set
        {
            if (!FreezeTurn)
                SolverBody.AngularVelocity = value;
        }
    }

    public Vector2 VelocityAt(Vector2 point) => SyncedSolverBody.GetLinearVelocityFromWorldPoint(point.ToSolver()).ToVector();

    /// <summary>
    /// Whether the body's joints may stretch a little in hard impacts. Otherwise, the whole world is simulated in finer substeps during such impacts, at four
    /// times the cost.
    /// </summary>
    public bool ToleratesImpacts;

    public float MaxSpeed { get; set => field = Math.Clamp(value, 0, SpeedLimit); } = SpeedLimit;
    public float MaxSpin { get; set => field = Math.Clamp(value, 0, SpinLimit); } = 50;

    /// <summary>How strongly the body slows down by itself: at 1, about a third of its speed is left after one second.</summary>
    public float Drag { get => SolverBody.LinearDamping; set => SolverBody.LinearDamping = value; }
    public float SpinDrag { get => SolverBody.AngularDamping; set => SolverBody.AngularDamping = value; }

    public bool HasGravity { get => !SolverBody.IgnoreGravity; set { SolverBody.IgnoreGravity = !value; Wake(); } }

    /// <summary>If false, the body passes through everything and triggers don't notice it, but queries still find it.</summary>
    public bool Collides { get; set { field = value; Refilter(); } } = true;

    /// <summary>Layers the body collides with regardless of the layer table.</summary>
    public LayerSet ExtraLayers { get; set { field = value; Refilter(); } }

    /// <summary>Whether to keep the body from passing through other moving bodies at high speed. Fixed colliders always stop it.</summary>
    public bool CollidesContinuously { get; set; }

    public bool FreezeX { get; set { field = value; MassChanged(); } }
    public bool FreezeY { get; set { field = value; MassChanged(); } }
    public bool FreezeTurn { get => SolverBody.FixedRotation; set { SolverBody.FixedRotation = value; MassChanged(); } }

    public Interpolation Interpolation { get; set; } = Interpolation.Interpolate;

    public bool IsAsleep => !SolverBody.Awake;
    public void Wake() => SolverBody.Awake = true;

    /// <summary>
    /// Freezes the body until something touches, pushes or moves it. Everything connected to it must be put to sleep as well, or it will wake up again.
    /// </summary>
    public void Sleep() => SolverBody.Awake = false;

    /// <summary>The object's transform after the last physics step. The object may be drawn slightly behind it.</summary>
    public Transform2D SimulatedTransform
    {
        get
        {
            Pose pose = Pose.Of(SyncedSolverBody);
            float angle = Geometry.NormalizeAngle(float.RadiansToDegrees(pose.Angle));
            return new(pose.Position, Object.Mirrored ? -angle : angle, Object.Mirrored, Object.WorldScale);
        }
    }

    public void AddForce(Vector2 force, ForceKind kind = ForceKind.Force) => AddForceAt(force, SyncedSolverBody.WorldCenter.ToVector(), kind);

    public void AddForceAt(Vector2 force, Vector2 point, ForceKind kind = ForceKind.Force)
    {
        if (kind is ForceKind.VelocityChange or ForceKind.Acceleration)
            force *= Mass;
        if (kind is ForceKind.Force or ForceKind.Acceleration)
            SyncedSolverBody.ApplyForce(force.ToSolver(), point.ToSolver());
        else
            SyncedSolverBody.ApplyLinearImpulse(force.ToSolver(), point.ToSolver());
    }

    /// <summary>Adds a force given in the object's local axes.</summary>
    public void AddLocalForce(Vector2 force, ForceKind kind = ForceKind.Force) => AddForce(Object.Right * force.X + Object.Up * force.Y, kind);

    public void AddTorque(float torque, ForceKind kind = ForceKind.Force)
    {
        if (kind is ForceKind.VelocityChange or ForceKind.Acceleration)
            torque *= Inertia;
        if (kind is ForceKind.Force or ForceKind.Acceleration)
            SyncedSolverBody.ApplyTorque(torque);
        else
            SyncedSolverBody.ApplyAngularImpulse(torque);
    }

    /// <summary>
    /// Pushes the body away from an explosion. The push weakens with the distance from `center` to the body's nearest point, and ends at `radius`. `lift`
    /// lowers the centre, so that more of the push goes upwards.
    /// </summary>
    public void AddExplosionForce(float strength, Vector2 center, float radius, float lift)
    {
        Vector2 nearestPoint = FindNearestPoint(center);
        float fraction = 1 - Vector2.Distance(nearestPoint, center) / radius;
        if (!(fraction > 0))
            return;
        Vector2 direction = Geometry.Normalize((nearestPoint == center ? SyncedSolverBody.WorldCenter.ToVector() : nearestPoint) - center + new Vector2(0, lift));
        AddForceAt((direction == default ? Vector2.UnitY : direction) * strength * fraction, nearestPoint, ForceKind.Impulse);
    }

    /// <summary>Moves the body to a point. A kinematic body gets there within the next step, carrying and pushing whatever it touches. Any other body is teleported.</summary>
    public void MoveTo(Vector2 point)
    {
        _targetPosition = point;
        Wake();
    }

    /// <summary>Like <see cref="MoveTo"/>, but rotates the object to an angle, the short way round.</summary>
    public void RotateTo(float angle)
    {
        _targetAngle = angle;
        Wake();
    }
}
