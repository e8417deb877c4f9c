using Mirevale.Gameplay.View;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>A scene between two plays. Any key or press ends it, and leaves exactly what its end would have left.</summary>
public abstract class Cutscene : Component
{
    /// <summary>All that is only seen in it.</summary>
    public SceneObject Root;

    /// <summary>Moves what is below the root, and the view.</summary>
    public Animator Animator;
    public CutsceneCamera View;

    Routine? _steps;

    protected bool IsPlaying { get; private set; }

    /// <summary>All is in its place, and can be put back.</summary>
    protected virtual bool CanSkip => Root.Active;

    protected static OverlayUI Overlay => OverlayUI.inst;

    protected void Begin(IEnumerator<After> steps)
    {
        IsPlaying = true;
        _steps = Run(steps);
    }

    /// <summary>Once, however it ends.</summary>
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

    /// <summary>A frame later, or his key would do something in the level as well.</summary>
    protected override void OnFrame()
    {
        if (IsPlaying && CanSkip && Input.AnyPressed && InputSystem.IsMeant)
            this.WaitFrames(Skip, 1);
    }

    /// <summary>Whoever leaves the level in the middle of it takes no black along.</summary>
    protected override void OnDestroyed()
    {
        if (IsPlaying && Overlay.Exists())
            ClearOverlay();
    }

    /// <summary>What was seen may lie far away: all that is between them would rush by.</summary>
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
