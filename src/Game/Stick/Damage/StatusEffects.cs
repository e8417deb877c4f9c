namespace Mirevale.Stick.Damage;

/// <summary>Handles what continues to affect a figure after a hit: fire, poison and electric shocks.</summary>
public class StatusEffects : FigureComponent
{
    const float DizzyTime = 2;   // seconds
    const string StunnedClip = "stunt_stunned_0";
    const JointsParamsState StunnedJoints = JointsParamsState.strong_2_joint, DizzyJoints = JointsParamsState.weak_1_joint;

    readonly DamageOverTime _fire = new(damage: 3), _poison = new(damage: 2);

    /// <summary>The joint strength after an electric shock: stiff while the figure is stunned, then weak while it is dizzy. Null once it has recovered.</summary>
    JointsParamsState? _temporaryJoints;
    double _temporaryJointsEndTime;   // in game time
    JointsParamsState _baseJoints;   // joint strength to return to
    string _previousClip;

    /// <summary>Passes the damage done by fire or poison, and the health before it.</summary>
    public event Action<float, float>? OnDamaged;

    public bool isStunned => _temporaryJoints == StunnedJoints && Clock.Now < _temporaryJointsEndTime;

    /// <summary>Whether to move on from being stunned or dizzy. Riders don't get dizzy, because they would tip over.</summary>
    bool HasPhaseEnded => Clock.Now >= _temporaryJointsEndTime || _temporaryJoints == DizzyJoints && Figure.IsMountedOnVehicle;

    /// <summary>Whether the figure is immobilised, e.g. frozen in ice or pinned to a wall by a bolt.</summary>
    public bool isHeld { get; set; }

    /// <summary>Sets the figure on fire for a number of seconds (real time).</summary>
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

    /// <summary>Poisons the figure for a number of seconds (real time).</summary>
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

    /// <summary>Makes the figure go stiff and twitch.</summary>
    public void Stun(float seconds)
    {
        if (Skeleton.anim.State() != StunnedClip)
            _previousClip = Skeleton.anim.State();
        Figure.PlayStuntHard(StunnedClip);
        SetTemporaryJoints(StunnedJoints, seconds);
    }

    public void CancelStun() => _temporaryJoints = null;

    /// <summary>Sets the joint strength. If the figure is stunned, the change takes effect afterwards.</summary>
    public void SetBaseJoints(JointsParamsState state)
    {
        if (isStunned)
            _baseJoints = state;
        else
            Ragdoll.SetJointParams(state);
    }

    /// <summary>Ends all effects immediately and removes burns.</summary>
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
            float oldHealth = Figure.health;
            Figure.health -= damage;
            OnDamaged?.Invoke(damage, oldHealth);
        }
        if (CanScream && effect.ShouldScream())
            Figure.sounds.PlayPainSound();
        return true;
    }

    /// <summary>Figures scream during gameplay and outside of levels.</summary>
    static bool CanScream => IStickLevel.Current is not { IsPlaying: false };

    /// <summary>Ends the twitching and weakens the joints for a while.</summary>
    void BecomeDizzy()
    {
        if (Skeleton.anim.State() == StunnedClip)
            Figure.PlayStuntHard(_previousClip);
        SetTemporaryJoints(DizzyJoints, DizzyTime);
    }

    /// <summary>Restores the joint strength, unless something else has changed it in the meantime.</summary>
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
