using Mirevale.Gameplay.View;
using Mirevale.Hud;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>A scene between two plays. Any key or press ends it, and leaves exactly what its end would have left.</summary>
public abstract class Cutscene : Component
{
    /// <summary>In seconds.</summary>
    protected const float BlackScreenFade = 0.1f;

    /// <summary>All that is only seen in it.</summary>
    public SceneObject Root;

    /// <summary>Moves what is below the root, and the view.</summary>
    public Animator Animator;
    public SceneView View;

    Routine? _steps;

    protected bool IsPlaying => _steps is { IsOver: false };

    protected static OverlayUI Overlay => OverlayUI.inst;

    /// <summary>Whoever has set out before knows it.</summary>
    protected static bool IsNew => LevelManager.Inst.GetLevelData(GameSystem.inst.CurrentLevelInfo.Id).Starts == 0;

    protected void Begin(IEnumerator<After> steps) => _steps = Run(steps);

    /// <summary>Once, however it ends.</summary>
    protected void Finish()
    {
        if (!IsPlaying)
            return;
        _steps!.Stop();
        Clear();
        CameraFollow.inst!.EndTempFollow();
        Root.Active = false;
        OnFinished();
    }

    protected abstract void OnFinished();

    /// <summary>A frame later, or his key would do something in the level as well.</summary>
    protected override void OnFrame()
    {
        if (IsPlaying && Input.AnyPressed && Game.gameMode is { IsRunning: true })
            this.WaitFrames(Finish, 1);
    }

    /// <summary>Whoever leaves the level in the middle of it takes no black along.</summary>
    protected override void OnDestroyed()
    {
        if (IsPlaying)
            Clear();
    }

    static void Clear()
    {
        Overlay.EnableFullblack(false);
        Overlay.EnableActionStrips(false);
    }
}
