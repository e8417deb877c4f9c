namespace Mirevale.Stick.Animation;

/// <summary>Hears from the clips of a figure when it is time for the next move.</summary>
public class SAnimationCallbacks : Component
{
    public SController? controller;
    public ClipPose? pose;

    /// <summary>Set by the stage that pulls the figure up.</summary>
    public Action? OnHangToRunAnimation;

    /// <summary>The ragdoll takes over from the very last pose, which the limbs don't have yet.</summary>
    [SceneCall]
    public void JumpFinalAnimationEvent()
    {
        pose?.Apply();
        controller?.PerformJumpCallback();
    }

    [SceneCall]
    public void OnHangToRunAnimationCallback() => OnHangToRunAnimation?.Invoke();
}
