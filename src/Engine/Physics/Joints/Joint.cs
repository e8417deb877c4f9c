using System.Numerics;

namespace Engine;

/// <summary>Connects the body of its object with another, or with the world. Everything may change while it lives. It goes with either of its bodies.</summary>
public abstract class Joint : Component
{
    readonly List<SolverJoint> _solverJoints = [];
    Vector2? _anchor, _otherAnchor;
    Vector2 _initialAnchor, _initialOtherAnchor;
    Body? _body;
    float _initialAngle, _restingTarget;
    bool _hasInitialPose;

    /// <summary>Null for the world.</summary>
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

    /// <summary>In its own object. Unless set, it is where the other anchor was when the joint was made; without that one, the middle.</summary>
    public Vector2 Anchor { get => _anchor ?? _initialAnchor; set { _anchor = value; AnchorsChanged(); } }

    /// <summary>In the other body's object or the world. Unless set, it is where the own anchor was when the joint was made.</summary>
    public Vector2 OtherAnchor { get => _otherAnchor ?? _initialOtherAnchor; set { _otherAnchor = value; AnchorsChanged(); } }

    /// <summary>Whether the two still collide.</summary>
    public bool BodiesCollide
    {
        get;
        set
        {
            if (Property.TrySet(ref field, value))
                Reconnect();
        }
    }

    /// <summary>What it bears, as the mean of a step.</summary>
    public float BreakForce { get; set; } = float.PositiveInfinity;
    public float BreakTorque { get; set; } = float.PositiveInfinity;

    /// <summary>What it did to its own body in the last step.</summary>
    public Vector2 Force { get; private set; }
    public float Torque { get; private set; }

    /// <summary>It had to bear too much and is destroyed.</summary>
    public event Action<Joint>? Broke;

    internal bool IsOverloaded => Force.Length() > BreakForce || MathF.Abs(Torque) > BreakTorque;

    internal bool Connects(Body body) => body == _body || body == OtherBody;

    internal void Break()
    {
        Destroy();
        Guard.Call(this, Broke, static (joint, broke) => broke?.Invoke((Joint)joint));
    }

    /// <summary>A light body on a long arm would be flung about: it has to be as hard to turn as a fiftieth of its mass at the anchor.</summary>
    internal virtual float MinInertia(Body body, Vector2 center) =>
        IsConnected && Connects(body) ? body.Mass * Vector2.DistanceSquared(center, (body == _body ? LocalAnchor : OtherLocalAnchor).ToVector()) / 50 : 0;

    /// <summary>Made once both bodies are there, and again whenever they come back.</summary>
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

    /// <summary>Gives whether it has anything to hold. If not, it is left alone for the whole step.</summary>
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

    /// <summary>The solver begins a substep with what it bore in the last one, and would lose its bodies again.</summary>
    void Rebuild()
    {
        (Force, Torque) = (default, 0);
        Disconnect();
        Sync();
    }

    private protected override void OnActiveChanged(bool on)
    {
        if (on)
            Simulation.Joints.Add(this);
        else
            Simulation.Joints.Remove(this);
        if (!on)
            Disconnect();
        else if (Get<Body>() is null)
            EngineLog.Error($"{Path} needs a body on its object.");
        Simulation.MarkChanged(Object);
    }

    /// <summary>Creates its parts in the solver.</summary>
    private protected abstract void CreateSolverJoints();

    /// <summary>Gives its parts the present values, without waking the bodies when none has changed.</summary>
    private protected abstract void UpdateSolverJoints();

    /// <summary>Before a step, before each of its substeps and after them; not while both bodies sleep.</summary>
    private protected virtual void OnBeforeStep() { }
    private protected virtual void OnBeforeSubstep(float time) { }
    private protected virtual void OnAfterSubstep() { }

    private protected bool IsConnected { get; private set; }
    private protected Body Body => _body!;
    private protected SolverBody OtherSolverBody => OtherBody?.SolverBody ?? Simulation.Ground;

    /// <summary>The anchors as the solver has them.</summary>
    private protected SolverVector LocalAnchor => (Anchor * Body.SignedScale).ToSolver();
    private protected SolverVector OtherLocalAnchor => (OtherBody is null ? OtherAnchor : OtherAnchor * OtherBody.SignedScale).ToSolver();

    private protected Vector2 WorldAnchor => Body.SolverBody.GetWorldPoint(LocalAnchor).ToVector();
    private protected Vector2 OtherWorldAnchor => OtherSolverBody.GetWorldPoint(OtherLocalAnchor).ToVector();

    /// <summary>The own turn less the other's, in radians: now, and when the joint was made. The latter is mirrored along with the body.</summary>
    private protected float RelativeAngle => Body.SolverBody.Rotation - OtherSolverBody.Rotation;
    private protected float InitialAngle => _body?.SignedScale.X < 0 ? -_initialAngle : _initialAngle;

    /// <summary>How easily the anchors give way to each other along a direction: the inverse of the mass that they show there.</summary>
    private protected float InverseEffectiveMassAlong(Vector2 direction) => Body.InverseEffectiveMassAt(WorldAnchor, direction) + (OtherBody?.InverseEffectiveMassAt(OtherWorldAnchor, direction) ?? 0);

    /// <summary>How fast the own anchor moves against the other's.</summary>
    private protected float SpeedAlong(Vector2 direction) =>
        Vector2.Dot((Body.SolverBody.GetLinearVelocityFromWorldPoint(WorldAnchor.ToSolver()) - OtherSolverBody.GetLinearVelocityFromWorldPoint(OtherWorldAnchor.ToSolver())).ToVector(), direction);

    private protected bool IsAsleep => Body.IsAsleep && OtherBody is null or { IsAsleep: true };

    /// <summary>Writes a value; a new one wakes the bodies.</summary>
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

    /// <summary>Small corrections leave sleepers alone, unless they add up since the two fell asleep.</summary>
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
        bool wasMade = IsConnected;
        Disconnect();
        if (wasMade)
            Simulation.MarkChanged(Object);
    }

    /// <summary>
    /// The solver counts springs by frequency and damping ratio. One that is too stiff for a substep is softened to a quarter of the substeps' rate.
    /// 'yield' is the inverse of the mass or inertia that it moves.
    /// </summary>
    private protected static (float Frequency, float Damping) SpringSettings(float stiffness, float damper, float inverseMass)
    {
        const float limit = MathF.Tau / 4 * Simulation.Substeps / Clock.Step, threshold = 0.01f;
        float rate = MathF.Max(MathF.Sqrt(stiffness * inverseMass), threshold);
        if (rate > limit)
            (damper, rate) = (damper * limit * limit / (rate * rate), limit);
        return (rate / MathF.Tau, damper * inverseMass / (2 * rate));
    }

    /// <summary>The same direction, by the turn that is nearest to another angle.</summary>
    private protected static float NearestTurn(float angle, float to) => angle - MathF.Tau * MathF.Round((angle - to) / MathF.Tau);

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
