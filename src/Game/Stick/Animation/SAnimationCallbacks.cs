namespace Mirevale.Stick.Animation;

/// <summary>Receives the events that clips raise when it's time for the next action.</summary>
public class SAnimationCallbacks : Component
{
    public SController? controller;
    public ClipPose? pose;

    /// <summary>Called once the figure has pulled itself up onto a ledge.</summary>
    public Action? OnHangToRunAnimation;

    /// <summary>Ends the take-off by launching the figure. Applies the clip's last pose first, because the ragdoll starts from it.</summary>
    [SceneCall]
    public void JumpFinalAnimationEvent()
    {
        pose?.Apply();
        controller?.PerformJumpCallback();
    }

    [SceneCall]
    public void OnHangToRunAnimationCallback() => OnHangToRunAnimation?.Invoke();
}
