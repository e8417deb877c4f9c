using Mirevale.Gameplay;
using Mirevale.Stick.Core.Damage;

namespace Mirevale.Stick.Core;

/// <summary>What goes on hurting the figure after the hit: fire, poison, electricity.</summary>
public partial class SController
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

    /// <summary>From now on, in real seconds.</summary>
    public void SetBurning(float duration)
    {
        _fire.Begin(duration);
        physicsController.SetBurning(true);
    }

    public void StopBurning()
    {
        _fire.End();
        physicsController.SetBurning(false);
    }

    /// <summary>From now on, in real seconds.</summary>
    public void SetPoisoning(float duration)
    {
        _poison.Begin(duration);
        physicsController.SetPoisoning(true);
    }

    public void StopPoisoning()
    {
        _poison.End();
        physicsController.SetPoisoning(false);
    }

    void Suffer()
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
        if (condition == SCondition.dead)
            return true;
        if (ailment.TakeDamage() is > 0 and var damage)
            health -= damage;
        if (IsGameplay && ailment.MakesScream())
            PlayAt(screamFireAudioInfo, Hip, cooldown: 0.2f);
        return true;
    }

    /// <summary>Also where no level runs.</summary>
    static bool IsGameplay => !GameSystem.inst.Exists() || GameSystem.inst.State == GameState.Gameplay;

    /// <summary>It goes stiff and twitches.</summary>
    void Stun(float seconds)
    {
        if (animationController.anim.State() != Stunned)
            _clipBeforeStun = animationController.anim.State();
        PlayStuntHard(Stunned);
        _stunEnd = Clock.Now + seconds;
        HoldJoints(JointsParamsState.strong_2_joint);
    }

    /// <summary>The twitching ends, and its strength is gone for a while.</summary>
    void BecomeDizzy()
    {
        if (animationController.anim.State() == Stunned)
            PlayStuntHard(_clipBeforeStun);
        _dizzyEnd = Clock.Now + DizzyTime;
        HoldJoints(JointsParamsState.weak_1_joint);
    }

    /// <summary>Unless somebody has meanwhile given its joints another strength.</summary>
    void ComeToItself()
    {
        if (physicsController.jointParamsState == _passingJoints)
            physicsController.SetJointParams(_lastingJoints);
        _passingJoints = null;
    }

    void ForgetStun() => (_stunEnd, _wasStunned, _passingJoints) = (0, false, null);

    void HoldJoints(JointsParamsState state)
    {
        if (physicsController.jointParamsState != _passingJoints)
            _lastingJoints = physicsController.jointParamsState;
        _passingJoints = state;
        physicsController.SetJointParams(state);
    }
}
