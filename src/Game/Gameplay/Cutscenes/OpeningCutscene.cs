using Mirevale.Gameplay.View;
using Mirevale.Hud;
using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>Shown before the first start of a level.</summary>
public class OpeningCutscene : Cutscene
{
    /// <summary>In seconds.</summary>
    const float BlackScreenFade = 0.1f;

    public TempFollowSettings Settings = new() { inTransitionTime = 0, outTransitionTime = 0.4f };

    /// <summary>In real seconds, until the picture begins to move.</summary>
    public float StarDelay = 0.5f;
    public AnimationEventListener_IntroCutscene AnimationEventListener;

    /// <summary>That of the level, if it has one. Whoever has set out before knows it; some levels set out by themselves, so this is asked before they start.</summary>
    public static OpeningCutscene? FindUnseen() => LevelManager.Inst.GetLevelData(GameSystem.inst.CurrentLevelInfo.Id).Starts == 0 ? Scenes.First<OpeningCutscene>() : null;

    public void StartCutscene() => Begin(Play());

    public void OnAnimationEvent(IntroCutsceneAnimationEvent moment)
    {
        if (moment == IntroCutsceneAnimationEvent.StartGameplay)
            Finish();
        else if (moment != IntroCutsceneAnimationEvent.None)
            Overlay.EnableFullblackLerp(moment == IntroCutsceneAnimationEvent.BlackScreen, BlackScreenFade);
    }

    /// <summary>While all is black.</summary>
    protected virtual IEnumerable<After> Prepare() => [];

    protected override void OnEnabled() => AnimationEventListener.OnEvent += OnAnimationEvent;

    protected override void OnDisabled() => AnimationEventListener.OnEvent -= OnAnimationEvent;

    protected override void OnFinished() => GameplayUI.inst.Show(true);

    IEnumerator<After> Play()
    {
        Overlay.EnableFullblack(true);
        yield return After.True(static () => Game.gameMode is { IsRunning: true });
        yield return After.Frames(2);   // until he stands on his stage, and the camera is with him
        GameplayUI.inst.Show(false);
        Root.Active = true;
        View.Show(Settings);
        foreach (After wait in Prepare())
            yield return wait;
        Overlay.EnableActionStrips(true);
        Overlay.EnableFullblack(false);
        Animator.Play("Intro_0");
        Animator.Speed = 0;
        yield return After.RealSeconds(StarDelay);
        Animator.Speed = 1;
        yield return After.True(static () => false);   // the clip ends it
    }
}
