using System.Numerics;

namespace Engine;

/// <summary>
/// Connects the body on its object to another body or to the world. All settings can be changed at any time. Destroyed along with either of its bodies.
/// </summary>
public abstract class Joint : Component
{
    readonly List<SolverJoint> _solverJoints = [];
    Vector2? _anchor, _otherAnchor;
    Vector2 _initialAnchor, _initialOtherAnchor;
    Body? _body;
    float _initialAngle, _restingTarget;
    bool _hasInitialPose;

    /// <summary>The body at the other end, or null for the world.</summary>
    public Body? OtherBody
    {
        get;
        set
        {
            if (!Property.TrySet(ref field, value))
                return;
            _hasInitialPose = false;
            Reconnect();
        }
    }

    /// <summary>
    /// Where the joint is attached to this body, in the object's local space. Defaults to where the other anchor was when the joint was created, or to the
    /// object's origin if neither is set.
    /// </summary>
    public Vector2 Anchor { get => _anchor ?? _initialAnchor; set { _anchor = value; AnchorsChanged(); } }

    /// <summary>
    /// Where the joint is attached to the other body, in its object's local space. If there is no other body, this is a position in world space. Defaults to
    /// where this body's anchor was when the joint was created.
    /// </summary>
    public Vector2 OtherAnchor { get => _otherAnchor ?? _initialOtherAnchor; set { _otherAnchor = value; AnchorsChanged(); } }

    public bool BodiesCollide
    {
        get;
        set
        {
            if (Property.TrySet(ref field, value))
                Reconnect();
        }
    }

    /// <summary>The force at which the joint breaks, averaged over a step.</summary>
    public float BreakForce { get; set; } = float.PositiveInfinity;
    public float BreakTorque { get; set; } = float.PositiveInfinity;

    /// <summary>The force the joint exerted on its own body in the last step.</summary>
    public Vector2 Force { get; private set; }
    public float Torque { get; private set; }

    /// <summary>Raised once the joint has broken under its load and been destroyed.</summary>
    public event Action<Joint>? Broke;

    internal bool IsOverloaded => Force.Length() > BreakForce || MathF.Abs(Torque) > BreakTorque;

    internal bool Connects(Body body) => body == _body || body == OtherBody;

    internal void Break()
    {
        Destroy();
        Guard.Call(this, Broke, static (joint, broke) => broke?.Invoke((Joint)joint));
    }

    /// <summary>
    /// Returns the minimum inertia the body needs: that of a fiftieth of its mass at the anchor. Otherwise, a light body on a long arm would be flung about.
    /// </summary>
    internal virtual float GetMinInertia(Body body, Vector2 center) =>
        IsConnected && Connects(body) ? body.Mass * Vector2.DistanceSquared(center, (body == _body ? LocalAnchor : OtherLocalAnchor).ToVector()) / 50 : 0;

    /// <summary>Connects the bodies as soon as both are in the simulation, and reconnects them whenever they come back.</summary>
    internal void Sync()
    {
        if (OtherBody is { IsDestroyed: true } || _body is { IsDestroyed: true })
        {
            Destroy();
            return;
        }
        _body = Get<Body>();
        if (_body is not { IsSimulated: true } || OtherBody is { IsSimulated: false })
        {
            Disconnect();
            return;
        }
        if (_solverJoints.Exists(static joint => joint.World is null))
            Disconnect();
        if (!IsConnected)
            Connect();
        UpdateSolverJoints();
    }

    /// <summary>Returns false if the joint has nothing to hold and can be skipped for the whole step.</summary>
    internal bool BeforeStep()
    {
        if (!IsConnected || IsAsleep)
            return false;
        (Force, Torque) = (default, 0);
        OnBeforeStep();
        return true;
    }

    internal void BeforeSubstep(float time) => OnBeforeSubstep(time);

    internal void AfterSubstep(float time, float fraction)
    {
        foreach (SolverJoint joint in _solverJoints)
        {
            if (!joint.Enabled)
                continue;
            Force += joint.GetReactionForce(fraction / time).ToVector();
            Torque += joint.GetReactionTorque(fraction / time);
        }
        if (float.IsFinite(Force.X + Force.Y + Torque))
            OnAfterSubstep();
        else
            Rebuild();
    }

    /// <summary>
    /// Recreates the joint in the solver, which clears its impulses. Otherwise, the next substep would start with them, and the solver would lose control of
    /// the bodies again.
    /// </summary>
    void Rebuild()
    {
        (Force, Torque) = (default, 0);
        Disconnect();
        Sync();
    }

    private protected override void OnActiveChanged(bool isActive)
    {
        if (isActive)
            Simulation.Joints.Add(this);
        else
            Simulation.Joints.Remove(this);
        if (!isActive)
            Disconnect();
        else if (Get<Body>() is null)
            EngineLog.Error($"{Path} needs a body on its object.");
        Simulation.MarkChanged(Object);
    }

    private protected abstract void CreateSolverJoints();

    /// <summary>Passes the current settings on to the solver. Must not wake the bodies if nothing has changed.</summary>
    private protected abstract void UpdateSolverJoints();

    /// <summary>Not called while both bodies are asleep.</summary>
    private protected virtual void OnBeforeStep() { }
    private protected virtual void OnBeforeSubstep(float time) { }
    private protected virtual void OnAfterSubstep() { }

    private protected bool IsConnected { get; private set; }
    private protected Body Body => _body!;
    private protected SolverBody OtherSolverBody => OtherBody?.SolverBody ?? Simulation.Ground;

    /// <summary>The anchors in the local space of their solver bodies.</summary>
    private protected SolverVector LocalAnchor => (Anchor * Body.SignedScale).ToSolver();
    private protected SolverVector OtherLocalAnchor => (OtherBody is null ? OtherAnchor : OtherAnchor * OtherBody.SignedScale).ToSolver();

    private protected Vector2 WorldAnchor => Body.SolverBody.GetWorldPoint(LocalAnchor).ToVector();
    private protected Vector2 OtherWorldAnchor => OtherSolverBody.GetWorldPoint(OtherLocalAnchor).ToVector();

    /// <summary>The current angle between the bodies, in radians.</summary>
    private protected float RelativeAngle => Body.SolverBody.Rotation - OtherSolverBody.Rotation;
    private protected float InitialAngle => _body?.SignedScale.X < 0 ? -_initialAngle : _initialAngle;   // the angle when the joint was created, mirrored if the body is mirrored

    /// <summary>Returns how easily the anchors can be moved apart in this direction: the inverse of the mass that resists it.</summary>
    private protected float GetInverseMassAlong(Vector2 direction) => Body.GetInverseMassAt(WorldAnchor, direction) + (OtherBody?.GetInverseMassAt(OtherWorldAnchor, direction) ?? 0);

    /// <summary>Returns how fast this body's anchor moves in this direction, relative to the other one.</summary>
    private protected float GetSpeedAlong(Vector2 direction) =>
        Vector2.Dot((Body.SolverBody.GetLinearVelocityFromWorldPoint(WorldAnchor.ToSolver()) - OtherSolverBody.GetLinearVelocityFromWorldPoint(OtherWorldAnchor.ToSolver())).ToVector(), direction);

    private protected bool IsAsleep => Body.IsAsleep && OtherBody is null or { IsAsleep: true };

    /// <summary>Sets the field, and wakes the bodies if the value has changed.</summary>
    private protected void Set<T>(ref T field, T value)
    {
        if (Property.TrySet(ref field, value))
            Wake();
    }

    private protected void Wake()
    {
        if (!IsConnected)
            return;
        Body.Wake();
        OtherBody?.Wake();
    }

    /// <summary>Wakes the bodies if the target has moved by more than the threshold since they fell asleep.</summary>
    private protected void WakeIfChanged(float target, float threshold)
    {
        if (!IsConnected || !IsAsleep)
            _restingTarget = target;
        else if (MathF.Abs(target - _restingTarget) > threshold)
            Wake();
    }

    private protected T Add<T>(T joint) where T : SolverJoint
    {
        joint.CollideConnected = BodiesCollide;
        Simulation.World.Add(joint);
        _solverJoints.Add(joint);
        return joint;
    }

    private protected void Remove(SolverJoint? joint)
    {
        if (joint is not null && _solverJoints.Remove(joint))
            joint.World?.Remove(joint);
    }

    private protected void UpdateIfConnected()
    {
        if (IsConnected)
            UpdateSolverJoints();
    }

    private protected void Reconnect()
    {
        bool wasConnected = IsConnected;
        Disconnect();
        if (wasConnected)
            Simulation.MarkChanged(Object);
    }

    /// <summary>
    /// Converts a spring to the solver's frequency and damping ratio. Springs that are too stiff for a substep are softened to a quarter of the substep rate.
    /// For rotation, pass the inverse inertia as `inverseMass`.
    /// </summary>
    private protected static (float Frequency, float Damping) ConvertSpring(float stiffness, float damper, float inverseMass)
    {
        const float limit = MathF.Tau / 4 * Simulation.Substeps / Clock.Step, threshold = 0.01f;
        float rate = MathF.Max(MathF.Sqrt(stiffness * inverseMass), threshold);
        if (rate > limit)
            (damper, rate) = (damper * limit * limit / (rate * rate), limit);
        return (rate / MathF.Tau, damper * inverseMass / (2 * rate));
    }

    /// <summary>Adds or removes full turns to bring an angle as close as possible to another one. Both are in radians.</summary>
    private protected static float UnwrapAngle(float angle, float reference) => angle - MathF.Tau * MathF.Round((angle - reference) / MathF.Tau);

    void Connect()
    {
        if (!_hasInitialPose)
            CaptureInitialPose();
        IsConnected = true;
        CreateSolverJoints();
        Body.InvalidateMass();
        Body.UpdateMass();
        OtherBody?.InvalidateMass();
        OtherBody?.UpdateMass();
    }

    void CaptureInitialPose()
    {
        _hasInitialPose = true;
        _initialAngle = MathF.IEEERemainder(Body.SignedScale.X < 0 ? -RelativeAngle : RelativeAngle, MathF.Tau);
        if (_anchor is null && _otherAnchor is not null)
            _initialAnchor = Body.SolverBody.GetLocalPoint(OtherWorldAnchor.ToSolver()).ToVector() / Body.SignedScale;
        else
            _initialOtherAnchor = OtherSolverBody.GetLocalPoint(WorldAnchor.ToSolver()).ToVector() / (OtherBody?.SignedScale ?? Vector2.One);
    }

    void Disconnect()
    {
        while (_solverJoints.Count > 0)
            Remove(_solverJoints[^1]);
        IsConnected = false;
    }

    void AnchorsChanged()
    {
        if (!IsConnected)
            return;
        Body.InvalidateMass();
        OtherBody?.InvalidateMass();
        Wake();
        Simulation.MarkChanged(Object);
    }
}
