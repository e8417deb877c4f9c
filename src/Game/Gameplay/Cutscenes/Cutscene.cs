using Mirevale.Gameplay.Cameras;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>A cutscene at the start or end of a level. Any key or click skips it, with the same result as watching it to the end.</summary>
public abstract class Cutscene : Component
{
    /// <summary>The parent of everything that's only visible during the cutscene.</summary>
    public SceneObject Root;

    /// <summary>Animates the camera and everything below <see cref="Root"/>.</summary>
    public Animator Animator;
    public CutsceneCamera View;

    Routine? _steps;

    protected bool IsPlaying { get; private set; }

    /// <summary>Whether the cutscene can be skipped yet, i.e. everything has been set up.</summary>
    protected virtual bool CanSkip => Root.Active;

    protected static OverlayUI Overlay => OverlayUI.inst;

    protected void Begin(IEnumerator<After> steps)
    {
        IsPlaying = true;
        _steps = Run(steps);
    }

    /// <summary>Ends the cutscene and cleans up. Later calls do nothing.</summary>
    protected void Finish()
    {
        if (!IsPlaying)
            return;
        IsPlaying = false;
        _steps?.Stop();
        ClearOverlay();
        CameraFollow.inst!.EndTempFollow();
        Root.Active = false;
        OnFinished();
    }

    protected abstract void OnFinished();

    /// <summary>Waits a frame after the key press before skipping, so the level doesn't react to the same key.</summary>
    protected override void OnFrame()
    {
        if (IsPlaying && CanSkip && Input.AnyPressed && InputSystem.IsDeliberatePress)
            this.WaitFrames(Skip, 1);
    }

    /// <summary>Removes the black screen if the player leaves the level during the cutscene.</summary>
    protected override void OnDestroyed()
    {
        if (IsPlaying && Overlay.Exists())
            ClearOverlay();
    }

    /// <summary>Cuts straight back to the player. Otherwise, the camera would race across the level.</summary>
    void Skip()
    {
        Finish();
        CameraFollow.inst!.CutToTarget();
    }

    static void ClearOverlay()
    {
        Overlay.EnableFullblack(false);
        Overlay.EnableActionStrips(false);
    }
}
