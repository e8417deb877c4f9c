using System.Numerics;

namespace Engine;

/// <summary>Connects the body of its object with another, or with the world. Everything may change while it lives. It goes with either of its bodies.</summary>
public abstract class Joint : Component
{
    readonly List<FlatJoint> _parts = [];
    Vector2? _anchor, _otherAnchor;
    Vector2 _foundAnchor, _foundOtherAnchor;
    Body? _own;
    float _foundTurn, _restingTarget;
    bool _isFound;

    /// <summary>Null for the world.</summary>
    public Body? Other
    {
        get;
        set
        {
            if (!Property.Change(ref field, value))
                return;
            _isFound = false;
            Remake();
        }
    }

    /// <summary>In its own object. Unless set, it is where the other anchor was when the joint was made; without that one, the middle.</summary>
    public Vector2 Anchor { get => _anchor ?? _foundAnchor; set { _anchor = value; Refit(); } }

    /// <summary>In the other body's object or the world. Unless set, it is where the own anchor was when the joint was made.</summary>
    public Vector2 OtherAnchor { get => _otherAnchor ?? _foundOtherAnchor; set { _otherAnchor = value; Refit(); } }

    /// <summary>Whether the two still collide.</summary>
    public bool Touching
    {
        get;
        set
        {
            if (Property.Change(ref field, value))
                Remake();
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

    internal bool Holds(Body body) => body == _own || body == Other;

    internal void Break()
    {
        Destroy();
        Guard.Call(this, Broke, static (joint, broke) => broke?.Invoke((Joint)joint));
    }

    /// <summary>A light body on a long arm would be flung about: it has to be as hard to turn as a fiftieth of its mass at the anchor.</summary>
    internal virtual float LeastInertia(Body body, Vector2 center) =>
        IsMade && Holds(body) ? body.Mass * Vector2.DistanceSquared(center, (body == _own ? OwnPoint : OtherPoint).ToVector()) / 50 : 0;

    /// <summary>Made once both bodies are there, and again whenever they come back.</summary>
    internal void Settle()
    {
        if (Other is { IsGone: true } || _own is { IsGone: true })
        {
            Destroy();
            return;
        }
        _own = Get<Body>();
        if (_own is not { IsSimulated: true } || Other is { IsSimulated: false })
        {
            Unmake();
            return;
        }
        if (_parts.Exists(static part => part.World is null))
            Unmake();
        if (!IsMade)
            MakeAll();
        Tune();
    }

    /// <summary>Gives whether it has anything to hold. If not, it is left alone for the whole step.</summary>
    internal bool BeforeStep()
    {
        if (!IsMade || IsAsleep)
            return false;
        (Force, Torque) = (default, 0);
        Prepare();
        return true;
    }

    internal void BeforeSubstep(float time) => Act(time);

    internal void AfterSubstep(float time, float share)
    {
        foreach (FlatJoint part in _parts)
        {
            if (!part.Enabled)
                continue;
            Force += part.GetReactionForce(share / time).ToVector();
            Torque += part.GetReactionTorque(share / time);
        }
        if (float.IsFinite(Force.X + Force.Y + Torque))
            Answer();
        else
            Restart();
    }

    /// <summary>The solver begins a substep with what it bore in the last one, and would lose its bodies again.</summary>
    void Restart()
    {
        (Force, Torque) = (default, 0);
        Unmake();
        Settle();
    }

    private protected override void OnSwitched(bool on)
    {
        if (on)
            Simulation.Joints.Add(this);
        else
            Simulation.Joints.Remove(this);
        if (!on)
            Unmake();
        else if (Get<Body>() is null)
            EngineLog.Error($"{Path} needs a body on its object.");
        Simulation.Note(Object);
    }

    /// <summary>Creates its parts in the solver.</summary>
    private protected abstract void Make();

    /// <summary>Gives its parts the present values, without waking the bodies when none has changed.</summary>
    private protected abstract void Tune();

    /// <summary>Before a step, before each of its substeps and after them; not while both bodies sleep.</summary>
    private protected virtual void Prepare() { }
    private protected virtual void Act(float time) { }
    private protected virtual void Answer() { }

    private protected bool IsMade { get; private set; }
    private protected Body Own => _own!;
    private protected FlatBody OtherFlat => Other?.Flat ?? Simulation.Ground;

    /// <summary>The anchors as the solver has them.</summary>
    private protected FlatVector OwnPoint => (Anchor * Own.Form).ToFlat();
    private protected FlatVector OtherPoint => (Other is null ? OtherAnchor : OtherAnchor * Other.Form).ToFlat();

    private protected Vector2 OwnPlace => Own.Flat.GetWorldPoint(OwnPoint).ToVector();
    private protected Vector2 OtherPlace => OtherFlat.GetWorldPoint(OtherPoint).ToVector();

    /// <summary>The own turn less the other's, in radians: now, and when the joint was made. The latter is mirrored along with the body.</summary>
    private protected float Turn => Own.Flat.Rotation - OtherFlat.Rotation;
    private protected float FoundTurn => _own?.Form.X < 0 ? -_foundTurn : _foundTurn;

    /// <summary>How easily the anchors give way to each other along a direction: the inverse of the mass that they show there.</summary>
    private protected float YieldAlong(Vector2 direction) => Own.YieldAt(OwnPlace, direction) + (Other?.YieldAt(OtherPlace, direction) ?? 0);

    /// <summary>How fast the own anchor moves against the other's.</summary>
    private protected float SpeedAlong(Vector2 direction) =>
        Vector2.Dot((Own.Flat.GetLinearVelocityFromWorldPoint(OwnPlace.ToFlat()) - OtherFlat.GetLinearVelocityFromWorldPoint(OtherPlace.ToFlat())).ToVector(), direction);

    private protected bool IsAsleep => Own.IsAsleep && Other is null or { IsAsleep: true };

    /// <summary>Writes a value; a new one wakes the bodies.</summary>
    private protected void Set<T>(ref T field, T value)
    {
        if (Property.Change(ref field, value))
            Wake();
    }

    private protected void Wake()
    {
        if (!IsMade)
            return;
        Own.Wake();
        Other?.Wake();
    }

    /// <summary>Small corrections leave sleepers alone, unless they add up since the two fell asleep.</summary>
    private protected void WakeFor(float target, float least)
    {
        if (!IsMade || !IsAsleep)
            _restingTarget = target;
        else if (MathF.Abs(target - _restingTarget) > least)
            Wake();
    }

    private protected T Add<T>(T part) where T : FlatJoint
    {
        part.CollideConnected = Touching;
        Simulation.World.Add(part);
        _parts.Add(part);
        return part;
    }

    private protected void Drop(FlatJoint? part)
    {
        if (part is not null && _parts.Remove(part))
            part.World?.Remove(part);
    }

    private protected void Retune()
    {
        if (IsMade)
            Tune();
    }

    private protected void Remake()
    {
        bool wasMade = IsMade;
        Unmake();
        if (wasMade)
            Simulation.Note(Object);
    }

    /// <summary>
    /// The solver counts springs by frequency and damping ratio. One that is too stiff for a substep is softened to a quarter of the substeps' rate.
    /// 'yield' is the inverse of the mass or inertia that it moves.
    /// </summary>
    private protected static (float Frequency, float Damping) Soften(float stiffness, float damper, float yield)
    {
        const float limit = MathF.Tau / 4 * Simulation.Substeps / Clock.Step, least = 0.01f;
        float rate = MathF.Max(MathF.Sqrt(stiffness * yield), least);
        if (rate > limit)
            (damper, rate) = (damper * limit * limit / (rate * rate), limit);
        return (rate / MathF.Tau, damper * yield / (2 * rate));
    }

    /// <summary>The same direction, by the turn that is nearest to another angle.</summary>
    private protected static float Nearest(float angle, float to) => angle - MathF.Tau * MathF.Round((angle - to) / MathF.Tau);

    void MakeAll()
    {
        if (!_isFound)
            Find();
        IsMade = true;
        Make();
        Own.Unweigh();
        Own.Weigh();
        Other?.Unweigh();
        Other?.Weigh();
    }

    void Find()
    {
        _isFound = true;
        _foundTurn = MathF.IEEERemainder(Own.Form.X < 0 ? -Turn : Turn, MathF.Tau);
        if (_anchor is null && _otherAnchor is not null)
            _foundAnchor = Own.Flat.GetLocalPoint(OtherPlace.ToFlat()).ToVector() / Own.Form;
        else
            _foundOtherAnchor = OtherFlat.GetLocalPoint(OwnPlace.ToFlat()).ToVector() / (Other?.Form ?? Vector2.One);
    }

    void Unmake()
    {
        while (_parts.Count > 0)
            Drop(_parts[^1]);
        IsMade = false;
    }

    void Refit()
    {
        if (!IsMade)
            return;
        Own.Unweigh();
        Other?.Unweigh();
        Wake();
        Simulation.Note(Object);
    }
}
