using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>A cutscene shown before a level is played for the first time.</summary>
public class OpeningCutscene : Cutscene
{
    const float BlackScreenFade = 0.1f;   // seconds

    public TempFollowSettings Settings = new() { inTransitionTime = 0, outTransitionTime = 0.4f };
    public float StarDelay = 0.5f;   // seconds before the animation starts, real time
    public AnimationEventListener_IntroCutscene AnimationEventListener;

    /// <summary>Returns the level's opening cutscene, or null if there isn't one or the player has played the level before. Call this before the level starts, because starting the level counts as having played it.</summary>
    public static OpeningCutscene? FindUnseen() => LevelManager.Inst.GetLevelData(GameSystem.inst.CurrentLevelInfo.Id).Starts == 0 ? Scenes.First<OpeningCutscene>() : null;

    public void StartCutscene() => Begin(Play());

    public void OnAnimationEvent(IntroCutsceneAnimationEvent animationEvent)
    {
        if (animationEvent == IntroCutsceneAnimationEvent.StartGameplay)
            Finish();
        else if (animationEvent != IntroCutsceneAnimationEvent.None)
            Overlay.EnableFullblackLerp(animationEvent == IntroCutsceneAnimationEvent.BlackScreen, BlackScreenFade);
    }

    /// <summary>Runs setup steps while the screen is black.</summary>
    protected virtual IEnumerable<After> Prepare() => [];

    protected override void OnEnabled() => AnimationEventListener.OnEvent += OnAnimationEvent;

    protected override void OnDisabled() => AnimationEventListener.OnEvent -= OnAnimationEvent;

    protected override void OnFinished() => GameplayUI.inst.Show(true);

    IEnumerator<After> Play()
    {
        Overlay.EnableFullblack(true);
        yield return After.True(static () => Game.gameMode is { IsRunning: true });
        yield return After.Frames(2);   // wait for the player to be on the stage and the camera to get there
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
        yield return After.True(static () => false);   // wait forever: the clip's last event ends the cutscene
    }
}
