using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;
using Mirevale.Gameplay.View.Shakes;
using Mirevale.Gameplay.View.Slowmotion;
using Mirevale.Hud;
using Mirevale.LevelObjects.Chase;
using Mirevale.LevelObjects.Goals;
using Mirevale.Progression.Campaign;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>Whoever comes into its zone has got away. He sees how the one with the hat fares, and has won.</summary>
public class JungleBossfightCutscene : Cutscene, ITriggerListener
{
    /// <summary>In game seconds: from the zone until all is black, and for how long it is.</summary>
    public float StartDelay = 0.3f, BlackScreenDuration = 0.5f;
    public TempFollowSettings CameraSettings = new() { inTransitionTime = 0 }, BossZoomInSettings = new() { inTransitionTime = 0.25f };
    public AnimationEventListener_EndingCutscene AnimationEventListener;
    public CameraShaker CameraShaker;

    /// <summary>Lies over the level from the end of the scene on.</summary>
    public SceneObject BlackScreen;
    public AudioSource SuspenseSound;

    /// <summary>In real seconds, for whoever steers or aims when it begins: his next press isn't meant for it.</summary>
    const float InputGracePeriod = 1.5f;

    double _skippableFrom;

    /// <summary>Whoever would drive on or shoot doesn't mean to miss how the one with the hat falls.</summary>
    protected override bool CanSkip => Overlay.IsCutscene && Clock.RealNow > _skippableFrom && !IsDriving;

    static bool IsDriving => InputSystem.GetKey(InputAction.Left) || InputSystem.GetKey(InputAction.Right) || InputSystem.GetKey(InputAction.Aim);
    static bool IsBusy => IsDriving || SController.Played!.Get<SWeaponController>()!.state == SWeaponControllerState.shoot;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (GameSystem.inst.HasEnded || other.GetInParents<SController>() is not { IsPlayer: true } player)
            return;
        own.Enabled = false;
        player.life.isSafe = true;
        CampaignManager.inst.OnLevelCompleted();   // he has won, even if the program ends before the scene does
        CampaignManager.SaveRun();
        Begin(Play());
    }

    public void OnAnimationEvent(EndingCutsceneAnimationEvent moment)
    {
        switch (moment)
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
        Scenes.First<ObjectiveTrigger>()?.Activate();
    }

    IEnumerator<After> Play()
    {
        bool isBusy = IsBusy;
        SPlayer.instance.weapons.EndShootMode();   // for whoever aims time nearly stands still, and so would the scene
        SlowmotionManager.InstanceIfExist?.EndSlowmotion();
        GameplayUI.inst.Show(false);   // nor can he begin to aim now
        yield return After.Seconds(StartDelay);
        Game.Inst.VideoReplayManager.StopRecording();   // his last seconds are those of the chase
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
        yield return After.True(static () => false);   // the clip ends it
    }
}
