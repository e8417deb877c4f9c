using Mirevale.Stick.Core;

namespace Mirevale.Stick.Animation;

/// <summary>Hears from the clips of a figure when it is time for the next move.</summary>
public class SAnimationCallbacks : Component
{
    public SController? controller;

    /// <summary>Set by the stage that pulls the figure up.</summary>
    public Action? OnHangToRunAnimation;

    [SceneCall]
    public void JumpFinalAnimationEvent() => controller?.PerformJumpCallback();

    [SceneCall]
    public void OnHangToRunAnimationCallback() => OnHangToRunAnimation?.Invoke();
}
