namespace Mirevale.Stick.Animation.Blend;

/// <summary>Brings a figure from its ragdoll back into its animation, so that it gets up instead of jumping into the pose.</summary>
[Order(-40)]
public class SALerp : Component
{
    SkeletonLerp? _lerp;
    Action? _callback;
    float _duration, _progress;

    /// <summary>The figure that gets up.</summary>
    public SController target;
    public Template stickmanAnimationSkeletonTemplate;
    public SLerpSettings defaultLerpSettings;

    /// <summary>Every limb turns into the pose. Without settings it takes the usual time.</summary>
    public void LerpPhysicsToAnimation(SController c, Action? callback, SLerpSettings sLerpSettings = default) => StartLerp(c, callback, sLerpSettings, usesIK: false);

    /// <summary>For poses that hold on to something or stand on it: hands and feet go straight to their places.</summary>
    public void LerpPhysicsToAnimationIK(SController c, Action? callback, SLerpSettings sLerpSettings = default) => StartLerp(c, callback, sLerpSettings, usesIK: true);

    /// <summary>A bare skeleton in the pose of the figure's own, to keep the pose while that one takes another.</summary>
    public SAController DuplicateAnimationController()
    {
        SAController original = target.animationController;
        var copy = stickmanAnimationSkeletonTemplate.Create<SAController>();
        original.ikController.ActivateIK(false, SOrientation.none);
        SUtils.AlignAnimatoinToAnimation(original, copy);
        return copy;
    }

    protected override void OnLateFrame()
    {
        if (_lerp is null)
            return;
        if (target.condition == SCondition.dead)
            target.SwitchToRagdoll();
        if (target.State.Value != SCState.p_to_a)
            Stop();
        else if (_progress > 1)
            Finish();
        else
            Advance();
    }

    protected override void OnDisabled() => Stop();

    void StartLerp(SController c, Action? callback, SLerpSettings settings, bool usesIK)
    {
        Stop();
        (target, _callback, _progress) = (c, callback, 0);
        _duration = settings.lerpTime > 0 ? settings.lerpTime : defaultLerpSettings.lerpTime;
        c.State.Value = SCState.p_to_a;
        foreach (SPhysicsLimb limb in c.physicsController.physicsLimbs)
            limb.col.Enabled = false;
        _lerp = new(c, stickmanAnimationSkeletonTemplate.Create<SAController>(), usesIK);
    }

    void Advance()
    {
        _progress += Clock.Delta / _duration;
        _lerp!.SetProgress(_progress, defaultLerpSettings.lerpCurve!);
    }

    void Finish()
    {
        _lerp!.Finish();
        _lerp = null;
        target.State.Value = SCState.animation;
        _callback?.Invoke();
    }

    /// <summary>Something else has begun to move the figure, or will: nobody is told that it got up.</summary>
    void Stop()
    {
        _lerp?.Remove();
        _lerp = null;
    }
}
