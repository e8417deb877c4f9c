namespace Mirevale.Stick.Damage;

/// <summary>Handles the lasting effects of hits: fire, poison and electric shocks.</summary>
public class StatusEffects : FigureComponent
{
    const float DizzyTime = 2;   // seconds
    const string StunnedClip = "stunt_stunned_0";
    const JointsParamsState StunnedJointStrength = JointsParamsState.strong_2_joint, DizzyJointStrength = JointsParamsState.weak_1_joint;

    readonly DamageOverTime _fire = new(damagePerTick: 3), _poison = new(damagePerTick: 2);

    /// <summary>The joint strength after an electric shock: stiff while the figure is stunned, then weak while it is dizzy. Null once it has recovered.</summary>
    JointsParamsState? _temporaryJointStrength;
    double _phaseEndTime;   // when the stunned or dizzy phase ends, in game time
    JointsParamsState _baseJointStrength;   // joint strength to return to after an electric shock
    string _previousClip;

    /// <summary>Raised with the damage done by fire or poison, and with the health before it.</summary>
    public event Action<float, float>? OnDamaged;

    public bool isStunned => _temporaryJointStrength == StunnedJointStrength && Clock.Now < _phaseEndTime;

    /// <summary>Whether the stunned or dizzy phase is over. Riders skip the dizzy phase, because they would tip over.</summary>
    bool HasPhaseEnded => Clock.Now >= _phaseEndTime || _temporaryJointStrength == DizzyJointStrength && Figure.IsMountedOnVehicle;

    /// <summary>Whether the figure is immobilised, e.g. frozen in ice or pinned to a wall by a bolt.</summary>
    public bool isImmobilized { get; set; }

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

    /// <summary>Makes the figure go stiff and twitch for a number of seconds.</summary>
    public void Stun(float seconds)
    {
        if (Skeleton.anim.GetStateName() != StunnedClip)
            _previousClip = Skeleton.anim.GetStateName();
        Figure.PlayStuntHard(StunnedClip);
        SetTemporaryJointStrength(StunnedJointStrength, seconds);
    }

    public void CancelStun() => _temporaryJointStrength = null;

    /// <summary>Sets the joint strength. If the figure is stunned, the change takes effect when it recovers.</summary>
    public void SetBaseJointStrength(JointsParamsState state)
    {
        if (isStunned)
            _baseJointStrength = state;
        else
            Ragdoll.SetJointParams(state);
    }

    /// <summary>Ends all effects immediately and heals the figure's burns.</summary>
    public void Recover()
    {
        foreach (SPhysicsLimb limb in Ragdoll.physicsLimbs)
            limb.SetBurnDamagePercent(0);
        StopBurning();
        StopPoisoning();
        RestoreJointStrength();
    }

    protected override void OnFrame()
    {
        if (_fire.IsActive && !UpdateEffect(_fire))
            StopBurning();
        if (_poison.IsActive && !UpdateEffect(_poison))
            StopPoisoning();
        if (_temporaryJointStrength == null || !HasPhaseEnded)
            return;
        if (_temporaryJointStrength == StunnedJointStrength)
            BecomeDizzy();
        else
            RestoreJointStrength();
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

    /// <summary>Whether figures can scream. In levels, they only scream during gameplay.</summary>
    static bool CanScream => IStickLevel.Current is not { IsPlaying: false };

    /// <summary>Ends the twitching after an electric shock, and weakens the joints for a while.</summary>
    void BecomeDizzy()
    {
        if (Skeleton.anim.GetStateName() == StunnedClip)
            Figure.PlayStuntHard(_previousClip);
        SetTemporaryJointStrength(DizzyJointStrength, DizzyTime);
    }

    /// <summary>Restores the joint strength, unless something else has changed it in the meantime.</summary>
    void RestoreJointStrength()
    {
        if (Ragdoll.jointParamsState == _temporaryJointStrength)
            Ragdoll.SetJointParams(_baseJointStrength);
        _temporaryJointStrength = null;
    }

    void SetTemporaryJointStrength(JointsParamsState state, float seconds)
    {
        if (Ragdoll.jointParamsState != _temporaryJointStrength)
            _baseJointStrength = Ragdoll.jointParamsState;
        (_temporaryJointStrength, _phaseEndTime) = (state, Clock.Now + seconds);
        Ragdoll.SetJointParams(state);
    }
}
