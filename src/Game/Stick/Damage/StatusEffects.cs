namespace Mirevale.Stick.Damage;

/// <summary>What goes on hurting the figure after the hit: fire, poison, electricity.</summary>
public class StatusEffects : FigureComponent
{
    const float DizzyTime = 2;
    const string StunnedClip = "stunt_stunned_0";
    const JointsParamsState StunnedJoints = JointsParamsState.strong_2_joint, DizzyJoints = JointsParamsState.weak_1_joint;

    readonly DamageOverTime _fire = new(damage: 3), _poison = new(damage: 2);

    /// <summary>How strong its joints are for now: stiff while it is stunned, then weak while it is dizzy. Null while it is itself.</summary>
    JointsParamsState? _temporaryJoints;

    /// <summary>In game time.</summary>
    double _temporaryJointsEndTime;

    /// <summary>What it had before.</summary>
    JointsParamsState _baseJoints;
    string _previousClip;

    /// <summary>Fire or poison has taken so much. Given the health before, too.</summary>
    public event Action<float, float>? OnDamaged;

    public bool isStunned => _temporaryJoints == StunnedJoints && Clock.Now < _temporaryJointsEndTime;

    /// <summary>No rider stays dizzy: he would tip over as he drives on.</summary>
    bool HasPhaseEnded => Clock.Now >= _temporaryJointsEndTime || _temporaryJoints == DizzyJoints && Figure.IsMountedOnVehicle;

    /// <summary>It is stuck in ice or hangs on a bolt, and can't do anything.</summary>
    public bool isHeld { get; set; }

    /// <summary>From now on, in real seconds.</summary>
    public void SetBurning(float duration)
    {
        _fire.Start(duration);
        Ragdoll.SetBurning(true);
    }

    public void StopBurning()
    {
        _fire.Stop();
        Ragdoll.SetBurning(false);
    }

    /// <summary>From now on, in real seconds.</summary>
    public void SetPoisoning(float duration)
    {
        _poison.Start(duration);
        Ragdoll.SetPoisoning(true);
    }

    public void StopPoisoning()
    {
        _poison.Stop();
        Ragdoll.SetPoisoning(false);
    }

    /// <summary>It goes stiff and twitches.</summary>
    public void Stun(float seconds)
    {
        if (Skeleton.anim.State() != StunnedClip)
            _previousClip = Skeleton.anim.State();
        Figure.PlayStuntHard(StunnedClip);
        SetTemporaryJoints(StunnedJoints, seconds);
    }

    public void CancelStun() => _temporaryJoints = null;

    /// <summary>Whoever is stunned has them once he is himself again.</summary>
    public void SetBaseJoints(JointsParamsState state)
    {
        if (isStunned)
            _baseJoints = state;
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
        RestoreJoints();
    }

    protected override void OnFrame()
    {
        if (_fire.IsActive && !UpdateEffect(_fire))
            StopBurning();
        if (_poison.IsActive && !UpdateEffect(_poison))
            StopPoisoning();
        if (_temporaryJoints == null || !HasPhaseEnded)
            return;
        if (_temporaryJoints == StunnedJoints)
            BecomeDizzy();
        else
            RestoreJoints();
    }

    bool UpdateEffect(DamageOverTime effect)
    {
        if (Clock.IsPaused)
            return true;
        if (!effect.Advance())
            return false;
        if (Figure.condition == SCondition.dead)
            return true;
        if (effect.GetTickDamage() is > 0 and var damage)
        {
            float before = Figure.health;
            Figure.health -= damage;
            OnDamaged?.Invoke(damage, before);
        }
        if (CanScream && effect.ShouldScream())
            Figure.sounds.PlayPainSound();
        return true;
    }

    /// <summary>Also where no level runs.</summary>
    static bool CanScream => IStickLevel.Current is not { IsPlaying: false };

    /// <summary>The twitching ends, and its strength is gone for a while.</summary>
    void BecomeDizzy()
    {
        if (Skeleton.anim.State() == StunnedClip)
            Figure.PlayStuntHard(_previousClip);
        SetTemporaryJoints(DizzyJoints, DizzyTime);
    }

    /// <summary>Unless somebody has meanwhile given its joints another strength.</summary>
    void RestoreJoints()
    {
        if (Ragdoll.jointParamsState == _temporaryJoints)
            Ragdoll.SetJointParams(_baseJoints);
        _temporaryJoints = null;
    }

    void SetTemporaryJoints(JointsParamsState state, float seconds)
    {
        if (Ragdoll.jointParamsState != _temporaryJoints)
            _baseJoints = Ragdoll.jointParamsState;
        (_temporaryJoints, _temporaryJointsEndTime) = (state, Clock.Now + seconds);
        Ragdoll.SetJointParams(state);
    }
}
