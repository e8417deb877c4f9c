namespace Mirevale.Stick.Damage;

/// <summary>What goes on hurting the figure after the hit: fire, poison, electricity.</summary>
public class Ailments : FigurePart
{
    const float DizzyTime = 2;
    const string Stunned = "stunt_stunned_0";

    readonly Ailment _fire = new(damage: 3), _poison = new(damage: 2);

    /// <summary>In game time.</summary>
    double _stunEnd, _dizzyEnd;
    bool _wasStunned;
    string _clipBeforeStun;

    /// <summary>While the figure isn't itself: the strength its joints were given for now, and the one they had.</summary>
    JointsParamsState? _passingJoints;
    JointsParamsState _lastingJoints;

    public bool isStunned => Clock.Now < _stunEnd;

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
            _clipBeforeStun = Skeleton.anim.State();
        Figure.PlayStuntHard(Stunned);
        (_stunEnd, _wasStunned) = (Clock.Now + seconds, true);   // also if that is no time at all, it must end
        HoldJoints(JointsParamsState.strong_2_joint);
    }

    public void ForgetStun() => (_stunEnd, _wasStunned, _passingJoints) = (0, false, null);

    /// <summary>At once, whatever ails it.</summary>
    public void Recover()
    {
        StopBurning();
        StopPoisoning();
        if (_passingJoints != null)
            ComeToItself();
        ForgetStun();
    }

    protected override void OnFrame()
    {
        if (_fire.IsActive && !GoesOn(_fire))
            StopBurning();
        if (_poison.IsActive && !GoesOn(_poison))
            StopPoisoning();
        if (_wasStunned && !isStunned)
            BecomeDizzy();
        else if (_passingJoints != null && !isStunned && Clock.Now >= _dizzyEnd)
            ComeToItself();
        _wasStunned = isStunned;
    }

    bool GoesOn(Ailment ailment)
    {
        if (Clock.IsHeld)
            return true;
        if (!ailment.GoesOn())
            return false;
        if (Figure.condition == SCondition.dead)
            return true;
        if (ailment.TakeDamage() is > 0 and var damage)
            Figure.health -= damage;
        if (IsHeard && ailment.MakesScream())
            Figure.voice.PlayPainSound();
        return true;
    }

    /// <summary>Also where no level runs.</summary>
    static bool IsHeard => IStickLevel.Current is not { IsPlayed: false };

    /// <summary>The twitching ends, and its strength is gone for a while.</summary>
    void BecomeDizzy()
    {
        if (Skeleton.anim.State() == Stunned)
            Figure.PlayStuntHard(_clipBeforeStun);
        _dizzyEnd = Clock.Now + DizzyTime;
        HoldJoints(JointsParamsState.weak_1_joint);
    }

    /// <summary>Unless somebody has meanwhile given its joints another strength.</summary>
    void ComeToItself()
    {
        if (Ragdoll.jointParamsState == _passingJoints)
            Ragdoll.SetJointParams(_lastingJoints);
        _passingJoints = null;
    }

    void HoldJoints(JointsParamsState state)
    {
        if (Ragdoll.jointParamsState != _passingJoints)
            _lastingJoints = Ragdoll.jointParamsState;
        _passingJoints = state;
        Ragdoll.SetJointParams(state);
    }
}
