namespace Mirevale.Stick.Animation;

/// <summary>Plays animation clips on the skeleton.</summary>
public partial class SAController
{
    const float FadeTime = 0.25f;   // seconds

    /// <summary>The figure's running speed, in m/s. Run clips animate on the spot, so the caller has to move the figure.</summary>
    public float RunSpeed { get; private set; }

    public void EnableAnimator(bool enable) => anim.Enabled = enable;

    public void SetLayerWeight(int layer, float weight) => anim.SetWeight(layer, weight);

    /// <summary>Plays a clip, and optionally changes the ragdoll's joint strength. `offset` is where the clip starts, as a fraction of its length. `fade` is how long the transition takes, as a fraction of the previous clip's length.</summary>
    public void PlayAnimation(string animationName, int layer, float offset, float fade, JointsParamsState? jointState)
    {
        if (jointState is { } state)
            Controller!.physicsController.SetJointParams(state);
        PlayWithoutIK(animationName, fade, layer, offset);
    }

    public void PlayStunt(string stuntName) => PlayWithoutIK(stuntName, 0);

    public void PlayStunt(string stuntName, float transitionDuration) => PlayWithoutIK(stuntName, transitionDuration);

    /// <summary>Starts running. `relativeSpeed` is between 0 (slowest) and 1 (fastest).</summary>
    public void PlayRunAnimation(float relativeSpeed)
    {
        RunSpeed = float.Lerp(SUtils.minRunSpeed, SUtils.maxRunSpeed, Math.Clamp(relativeSpeed, 0, 1));
        anim.Set("RunSpeed", RunSpeed);
        anim.FadeWithin("run", FadeTime);
    }

    public void PlayRunIdleAnimation()
    {
        SetCharge(0);
        PlayWithIK("run_ready", 0);
    }

    /// <summary>Sets how far the figure crouches and leans back before a run, from 0 to 1.</summary>
    public void SetCharge(float charge) => anim.Set("Charge", charge);

    /// <summary>Returns to the idle pose without calling the interrupted clip's callback.</summary>
    public void StopClip()
    {
        animationCallbacks.OnHangToRunAnimation = null;
        PlayRunIdleAnimation();
    }

    public void PlayJumpIdleAnimation() => PlayWithIK("standing_idle", 0);

    /// <summary>Plays the take-off animation for a jump at an angle in degrees: 0 is right, 90 is up.</summary>
    public void PlayJumpAnimation(float localJumpAngle)
    {
        float angle = (Orientation == SOrientation.left ? 180 - localJumpAngle : localJumpAngle) % 360;
        float steepness = angle > 180 ? Math.Clamp(360 - angle, 0, 30) : Math.Clamp(angle, 0, 90) + 30;
        anim.Set("JumpFromPositionDirection", 1 - steepness / 120);
        PlayWithIK("jump_from_position_blend", FadeTime);
    }

    public void PlayLadderClimbAnimation()
    {
        anim.Set("LadderClimbSpeed", 0);
        PlayWithIK("climb_ladder_0", FadeTime);
    }

    /// <summary>Freezes the figure at a point in a clip, from 0 to 1, until another clip plays.</summary>
    public void HoldPose(string state, float phase)
    {
        PlayWithIK(state, 0, phase);
        anim.Speed = 0;
    }

    /// <summary>Plays a clip that animates the hands and feet directly, without IK.</summary>
    void PlayWithoutIK(string state, float fade, int layer = 0, float offset = 0)
    {
        ResumeAnimator();
        ikController.ActivateIK(false, SOrientation.none);
        anim.Fade(state, fade, layer, offset);
    }

    /// <summary>Plays a clip with IK enabled, which keeps the hands and feet on their IK targets.</summary>
    void PlayWithIK(string state, float fadeTime, float phase = 0)
    {
        ResumeAnimator();
        ikController.ActivateIK(true, Orientation);
        anim.FadeWithin(state, fadeTime, startProgress: phase);
    }

    /// <summary>Enables the animator and restores its speed, which is 0 after <see cref="HoldPose"/>.</summary>
    void ResumeAnimator()
    {
        EnableAnimator(true);
        anim.Speed = 1;
    }
}
