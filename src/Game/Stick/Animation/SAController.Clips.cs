namespace Mirevale.Stick.Animation;

/// <summary>What the skeleton is asked to play.</summary>
public partial class SAController
{
    /// <summary>Into the run, a take-off or a climb.</summary>
    const float FadeTime = 0.25f;

    /// <summary>Of the last run, in metres a second. Clips run on the spot: whoever plays one moves the figure.</summary>
    public float RunSpeed { get; private set; }

    public void EnableAnimator(bool enable) => anim.Enabled = enable;

    public void SetLayerWeight(int layer, float weight) => anim.SetWeight(layer, weight);

    /// <summary>The offset and the fade are shares of a clip's length. With a joint state the ragdoll's joints take that strength.</summary>
    public void PlayAnimation(string animationName, int layer, float offset, float fade, JointsParamsState? jointState)
    {
        if (jointState is { } state)
            Controller!.physicsController.SetJointParams(state);
        PlayWithoutIK(animationName, fade, layer, offset);
    }

    public void PlayStunt(string stuntName) => PlayWithoutIK(stuntName, 0);

    public void PlayStunt(string stuntName, float transitionDuration) => PlayWithoutIK(stuntName, transitionDuration);

    /// <summary>From the slowest run at 0 to the fastest at 1.</summary>
    public void PlayRunAnimation(float _speedPercent)
    {
        RunSpeed = float.Lerp(SUtils.minRunSpeed, SUtils.maxRunSpeed, Math.Clamp(_speedPercent, 0, 1));
        anim.Set("RunSpeed", RunSpeed);
        anim.FadeWithin("run", FadeTime);
    }

    public void PlayRunIdleAnimation()
    {
        SetCharge(0);
        PlayWithIK("run_ready", 0);
    }

    /// <summary>Whoever waits for his run crouches and leans back, at 1 as far as he can.</summary>
    public void SetCharge(float charge) => anim.Set("Charge", charge);

    /// <summary>Stands still. Whoever waits for a moment of the running clip is forgotten.</summary>
    public void StopClip()
    {
        animationCallbacks.OnHangToRunAnimation = null;
        PlayRunIdleAnimation();
    }

    public void PlayJumpIdleAnimation() => PlayWithIK("standing_idle", 0);

    /// <summary>The take-off for a jump at this angle: 0 is to the right, 90 straight up.</summary>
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

    /// <summary>Shows one picture of a clip, until the animator gets its speed back.</summary>
    public void HoldPose(string state, float phase)
    {
        PlayWithIK(state, 0, phase);
        anim.Speed = 0;
    }

    /// <summary>Hands and feet go where the clip takes them.</summary>
    void PlayWithoutIK(string state, float fade, int layer = 0, float offset = 0)
    {
        ResumeAnimator();
        ikController.ActivateIK(false, SOrientation.none);
        anim.Fade(state, fade, layer, offset);
    }

    /// <summary>Hands and feet stay on what they hold or stand on.</summary>
    void PlayWithIK(string state, float seconds, float phase = 0)
    {
        ResumeAnimator();
        ikController.ActivateIK(true, Orientation);
        anim.FadeWithin(state, seconds, from: phase);
    }

    /// <summary>Whoever held a pose may not have got to letting it go.</summary>
    void ResumeAnimator()
    {
        EnableAnimator(true);
        anim.Speed = 1;
    }
}
