namespace Mirevale.Stick.Damage;

/// <summary>What goes on hurting the figure after the hit: fire, poison, electricity.</summary>
public class Ailments : FigurePart
{
    const float DizzyTime = 2;
    const string Stunned = "stunt_stunned_0";
    const JointsParamsState Stiff = JointsParamsState.strong_2_joint, Weak = JointsParamsState.weak_1_joint;

    readonly Ailment _fire = new(damage: 3), _poison = new(damage: 2);

    /// <summary>How strong its joints are for now: stiff while it is stunned, then weak while it is dizzy. Null while it is itself.</summary>
    JointsParamsState? _passingJoints;

    /// <summary>In game time.</summary>
    double _passingEnd;

    /// <summary>What it had before.</summary>
    JointsParamsState _lastingJoints;
    string _lastingClip;

    /// <summary>Fire or poison has taken so much. Given the health before, too.</summary>
    public event Action<float, float>? OnHurt;

    public bool isStunned => _passingJoints == Stiff && Clock.Now < _passingEnd;

    /// <summary>No rider stays dizzy: he would tip over as he drives on.</summary>
    bool HasPassed => Clock.Now >= _passingEnd || _passingJoints == Weak && Figure.IsMountedOnVehicle;

    /// <summary>It is stuck in ice or hangs on a bolt, and can't do anything.</summary>
    public bool isHeld { get; set; }

    /// <summary>From now on, in real seconds.</summary>
    public void SetBurning(float duration)
    {
        _fire.Begin(duration);
        Ragdoll.SetBurning(true);
    }

    public void StopBurning()
    {
        _fire.End();
        Ragdoll.SetBurning(false);
    }

    /// <summary>From now on, in real seconds.</summary>
    public void SetPoisoning(float duration)
    {
        _poison.Begin(duration);
        Ragdoll.SetPoisoning(true);
    }

    public void StopPoisoning()
    {
        _poison.End();
        Ragdoll.SetPoisoning(false);
    }

    /// <summary>It goes stiff and twitches.</summary>
    public void Stun(float seconds)
    {
        if (Skeleton.anim.State() != Stunned)
            _lastingClip = Skeleton.anim.State();
        Figure.PlayStuntHard(Stunned);
        HoldJoints(Stiff, seconds);
    }

    public void ForgetStun() => _passingJoints = null;

    /// <summary>Whoever is stunned has them once he is himself again.</summary>
    public void SetLastingJoints(JointsParamsState state)
    {
        if (isStunned)
            _lastingJoints = state;
        else
            Ragdoll.SetJointParams(state);
    }

    /// <summary>At once, whatever ails it, and clean of soot.</summary>
    public void Recover()
    {
        foreach (SPhysicsLimb limb in Ragdoll.physicsLimbs)
            limb.SetBurnDamagePercent(0);
        StopBurning();
        StopPoisoning();
        ComeToItself();
    }

    protected override void OnFrame()
    {
        if (_fire.IsActive && !GoesOn(_fire))
            StopBurning();
        if (_poison.IsActive && !GoesOn(_poison))
            StopPoisoning();
        if (_passingJoints == null || !HasPassed)
            return;
        if (_passingJoints == Stiff)
            BecomeDizzy();
        else
            ComeToItself();
    }

    bool GoesOn(Ailment ailment)
    {
        if (Clock.IsPaused)
            return true;
        if (!ailment.GoesOn())
            return false;
        if (Figure.condition == SCondition.dead)
            return true;
        if (ailment.TakeDamage() is > 0 and var damage)
        {
            float before = Figure.health;
            Figure.health -= damage;
            OnHurt?.Invoke(damage, before);
        }
        if (IsHeard && ailment.MakesScream())
            Figure.voice.PlayPainSound();
        return true;
    }

    /// <summary>Also where no level runs.</summary>
    static bool IsHeard => IStickLevel.Current is not { IsPlaying: false };

    /// <summary>The twitching ends, and its strength is gone for a while.</summary>
    void BecomeDizzy()
    {
        if (Skeleton.anim.State() == Stunned)
            Figure.PlayStuntHard(_lastingClip);
        HoldJoints(Weak, DizzyTime);
    }

    /// <summary>Unless somebody has meanwhile given its joints another strength.</summary>
    void ComeToItself()
    {
        if (Ragdoll.jointParamsState == _passingJoints)
            Ragdoll.SetJointParams(_lastingJoints);
        _passingJoints = null;
    }

    void HoldJoints(JointsParamsState state, float seconds)
    {
        if (Ragdoll.jointParamsState != _passingJoints)
            _lastingJoints = Ragdoll.jointParamsState;
        (_passingJoints, _passingEnd) = (state, Clock.Now + seconds);
        Ragdoll.SetJointParams(state);
    }
}
