using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.LevelObjects.Chase;
using Mirevale.LevelObjects.Goals;
using Mirevale.Progression.Campaign;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>The end of the chase. Starts when the player reaches its trigger zone, shows what happens to the boss, then wins the level.</summary>
public class JungleBossfightCutscene : Cutscene, ITriggerListener
{
    public float StartDelay = 0.3f,   // seconds from entering the trigger zone until the screen goes black
        BlackScreenDuration = 0.5f;   // seconds
    public TempFollowSettings CameraSettings = new() { inTransitionTime = 0 }, BossZoomInSettings = new() { inTransitionTime = 0.25f };
    public AnimationEventListener_EndingCutscene AnimationEventListener;
    public CameraShaker CameraShaker;

    /// <summary>Hides the level after the cutscene.</summary>
    public SceneObject BlackScreen;
    public AudioSource SuspenseSound;

    /// <summary>How long the cutscene can't be skipped if the player was driving or aiming, in seconds (real time). Their next key press probably isn't meant to skip it.</summary>
    const float InputGracePeriod = 1.5f;

    double _skippableFrom;

    /// <summary>Whether the cutscene can be skipped yet. Keys still held down from driving don't skip it.</summary>
    protected override bool CanSkip => Overlay.IsCutscene && Clock.RealNow > _skippableFrom && !IsDriving;

    static bool IsDriving => InputSystem.GetKey(InputAction.Left) || InputSystem.GetKey(InputAction.Right) || InputSystem.GetKey(InputAction.Aim);
    static bool IsBusy => IsDriving || SController.PlayerFigure!.Get<SWeaponController>()!.state == SWeaponControllerState.shoot;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (GameSystem.inst.HasEnded || other.GetInParents<SController>() is not { IsPlayer: true } player)
            return;
        own.Enabled = false;
        player.life.isInvulnerable = true;
        CampaignManager.inst.OnLevelCompleted();   // save the win now, in case the game is closed during the cutscene
        CampaignManager.SaveRun();
        Begin(Play());
    }

    public void OnAnimationEvent(EndingCutsceneAnimationEvent animationEvent)
    {
        switch (animationEvent)
        {
            case EndingCutsceneAnimationEvent.EndGameplay:
                Finish();
                break;
            case EndingCutsceneAnimationEvent.PlaySuspense:
                SuspenseSound.Play();
                break;
            case EndingCutsceneAnimationEvent.ZoomOnBoss:
                CameraFollow.inst!.StopTempFollow();
                View.Show(BossZoomInSettings);
                break;
            case EndingCutsceneAnimationEvent.BlackScreen:
                BlackScreen.Active = true;
                break;
        }
    }

    protected override void OnEnabled() => AnimationEventListener.OnEvent += OnAnimationEvent;

    protected override void OnDisabled() => AnimationEventListener.OnEvent -= OnAnimationEvent;

    protected override void OnFinished()
    {
        BlackScreen.Active = true;
        GameSystem.inst.ForceFinishGame(GameResult.Win);   // skips the delay before the end screen, because nobody can see the winner celebrate
        Scenes.First<ObjectiveTrigger>()?.Activate();
    }

    IEnumerator<After> Play()
    {
        bool isBusy = IsBusy;
        SPlayer.instance.weapons.EndShootMode();   // aiming slows time, and therefore the cutscene, to a near standstill
        SlowmotionManager.InstanceIfExist?.EndSlowmotion();
        GameplayUI.inst.Show(false);   // also keeps the player from starting to aim
        yield return After.Seconds(StartDelay);
        Game.Inst.VideoReplayManager.StopRecording();   // the replay should end with the chase
        if (Scenes.First<BossfightControllerJungle>() is { } chase)
        {
            chase.OnReachedEnd();
            chase.DisableStabilization();
        }
        Overlay.EnableFullblack(true);
        Root.Active = true;
        Animator.Speed = 0;
        CameraFollow.inst!.StopTempFollow();
        View.Show(CameraSettings);
        yield return After.Seconds(BlackScreenDuration);
        _skippableFrom = isBusy ? Clock.RealNow + InputGracePeriod : 0;
        Overlay.EnableActionStrips(true);
        Overlay.EnableFullblack(false);
        CameraShaker.Shake();
        Animator.Speed = 1;
        Animator.Play("Ending_0");
        yield return After.True(static () => false);   // wait forever: the clip's last event ends the cutscene
    }
}
