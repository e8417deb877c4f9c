namespace Mirevale.Stick.Animation;

/// <summary>Receives events from animation clips that trigger the figure's next action.</summary>
public class SAnimationCallbacks : Component
{
    public SController? controller;
    public ClipPose? pose;

    /// <summary>Called once the figure has pulled itself up onto a ledge.</summary>
    public Action? OnHangToRunAnimation;

    /// <summary>Launches the figure at the end of the take-off. Applies the clip's last pose first, because the ragdoll starts in this pose.</summary>
    [SceneCall]
    public void JumpFinalAnimationEvent()
    {
        pose?.Apply();
        controller?.PerformJumpCallback();
    }

    [SceneCall]
    public void OnHangToRunAnimationCallback() => OnHangToRunAnimation?.Invoke();
}
