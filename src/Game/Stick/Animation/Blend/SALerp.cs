namespace Mirevale.Stick.Animation.Blend;

/// <summary>Blends a figure from its ragdoll pose back into its animation, so it gets up instead of snapping into place.</summary>
[Order(-40)]
public class SALerp : Component
{
    SkeletonLerp? _lerp;
    Action? _callback;
    float _duration, _progress;

    /// <summary>The figure that is getting up.</summary>
    public SController target;
    public Template stickmanAnimationSkeletonTemplate;
    public SLerpSettings defaultLerpSettings;

    /// <summary>Blends the ragdoll into the animation by rotating each limb independently. If `settings` is omitted, the blend takes the default time.</summary>
    public void LerpPhysicsToAnimation(SController figure, Action? callback, SLerpSettings settings = default) => StartLerp(figure, callback, settings, usesIK: false);

    /// <summary>Like <see cref="LerpPhysicsToAnimation"/>, but moves the hands and feet in straight lines. Use this if the figure ends up standing on something or holding on to it.</summary>
    public void LerpPhysicsToAnimationIK(SController figure, Action? callback, SLerpSettings settings = default) => StartLerp(figure, callback, settings, usesIK: true);

    /// <summary>Returns a copy of the skeleton that keeps the current pose while the original continues to move.</summary>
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

    void StartLerp(SController figure, Action? callback, SLerpSettings settings, bool usesIK)
    {
        Stop();
        (target, _callback, _progress) = (figure, callback, 0);
        _duration = settings.lerpTime > 0 ? settings.lerpTime : defaultLerpSettings.lerpTime;
        figure.State.Value = SCState.p_to_a;
        foreach (SPhysicsLimb limb in figure.physicsController.physicsLimbs)
            limb.col.Enabled = false;
        _lerp = new(figure, stickmanAnimationSkeletonTemplate.Create<SAController>(), usesIK);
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

    /// <summary>Cancels the blend without invoking the callback.</summary>
    void Stop()
    {
        _lerp?.Remove();
        _lerp = null;
    }
}
