using Mirevale.Gameplay;
using Mirevale.Services.Ads;
using Mirevale.Services.Pacing;

namespace Mirevale.Hud.EndScreens;

/// <summary>Offers dead players a respawn if they watch an ad. Otherwise, the level counts as lost, and they can restart it or leave.</summary>
public class LoseScreen_Default : LoseScreen
{
    public MButton RestartButton;
    public MButton MenuButton;
    public SceneObject AfterRespawnOfferGroup;
    public SceneObject RespawnGroup;
    public MButton RespawnButton;
    public MButton RespawnSkipButton;
    public Image RespawnTimerFillImage;
    public Label RespawnTimerText;
    public float RespawnTimerDuration = 3;   // seconds, real time
    public float RespawnSkipButtonShowTime = 3.1f;   // seconds (real time) until the player can decline
    public bool SuggestRespawn;

    float _respawnTimer;
    bool _skipRespawn, _isWatchingAd;

    public override void Init()
    {
        base.Init();
        RespawnButton.OnClickEvent += () => TryRespawn().Forget();
        RespawnSkipButton.OnClickEvent += () =>
        {
            SkipRespawn();
            Restart();
        };
        RestartButton.OnClickEvent += Restart;
        MenuButton.OnClickEvent += () =>
        {
            GameSystem.inst.GotoMenu().Forget();
            RestoreUIState();
        };
    }

    public override void OnShow()
    {
        base.OnShow();
        RespawnGroup.Active = true;
        AfterRespawnOfferGroup.Active = false;
        RespawnSkipButton.EnableRootGO(false);
        (_skipRespawn, _isWatchingAd) = (false, false);
        DrawTimer(RespawnTimerDuration);
        if (!SuggestRespawn || !AdManager.Inst.HasAds || Data.Failure is GameFailure.OutOfTime or GameFailure.AllyDied)
            SkipRespawn();
    }

    public override void OnTick()
    {
        if (!IsShown || _skipRespawn || _isWatchingAd)
            return;
        DrawTimer(_respawnTimer - Clock.RealDelta);
        if (_respawnTimer <= 0)
            SkipRespawn();
        else if (!RespawnSkipButton.Object.Active && RespawnTimerDuration - _respawnTimer > RespawnSkipButtonShowTime)
            RespawnSkipButton.EnableRootGO(true);
    }

    void Restart()
    {
        GameSystem.inst.RestartLevel();
        RestoreUIState();
    }

    void DrawTimer(float secondsLeft)
    {
        _respawnTimer = secondsLeft;
        RespawnTimerFillImage.Fill = secondsLeft / RespawnTimerDuration;
        RespawnTimerText.Text = $"{MathF.Ceiling(secondsLeft)}";
    }

    /// <summary>Ends the respawn offer. From now on, the level counts as lost.</summary>
    void SkipRespawn()
    {
        _skipRespawn = true;
        RespawnGroup.Active = false;
        AfterRespawnOfferGroup.Active = true;
        Monetization.inst.TryShowBetweenScreensMonetizationEventOrAd();
        GameSystem.inst.EndGameplay(GameResult.Lose, new() { GameEndScreenIsShown = true });
    }

    /// <summary>Respawns the player if they watch an ad. The offer doesn't expire while the ad is running.</summary>
    async Task TryRespawn()
    {
        if (_skipRespawn || _isWatchingAd)
            return;
        Game.Analytics.LogEvent("Respawn_Click");
        _isWatchingAd = true;
        bool isWatched = await AdManager.Inst.ShowRewarded(AdPlacement.Respawn);
        _isWatchingAd = false;
        if (!isWatched || !this.Exists())
            return;
        Game.Analytics.LogEvent("Respawn_WatchAd");
        GameSystem.inst.Respawn();
        RestoreUIState();
    }

    [Template("Prefabs/UI/EndScreens/LoseScreen_Default")]
    static SceneObject BuildScreen()
    {
        var screen = new LoseScreen_Default { LoseAudio = AudioInfoSO.Get("Lose"), SuggestRespawn = true, RespawnSkipButtonShowTime = 0 };
        return HudParts.CreateDialog(screen, "dazed", screen.LoseText = UiKit.Title(),
            screen.RespawnGroup = CreateRespawnGroup(screen),
            screen.AfterRespawnOfferGroup = UiKit.ButtonRow(
                screen.RestartButton = UiKit.Button("Button.Restart", Palette.Sun, "restart").PressedBy(InputAction.Retry),
                screen.MenuButton = UiKit.Button("Button.Menu", icon: "menu").WithKey(InputAction.Back)));
    }

    /// <summary>Creates the respawn offer. Its restart button has the same key as the one that replaces it, so a single press always restarts the level.</summary>
    static SceneObject CreateRespawnGroup(LoseScreen_Default screen)
    {
        screen.RespawnTimerFillImage = new() { Sprite = Assets.Get<Sprite>("UI/panel#countdown"), Mode = ImageMode.Filled, FillDirection = FillDirection.Clockwise, CatchesPointer = false };
        screen.RespawnTimerText = UiKit.Title().Centered();
        var timer = new SceneObject("timer")
        {
            new LayoutSize(110, 110), new Image { Sprite = Assets.Get<Sprite>("UI/panel#touch"), CatchesPointer = false },
            new SceneObject("fill") { screen.RespawnTimerFillImage },
            screen.RespawnTimerText.Object,
        };
        return UiKit.Column(UiKit.CenteredRow(timer), UiKit.ButtonRow(
            screen.RespawnSkipButton = UiKit.Button("Button.Restart", Palette.Sun, "restart").PressedBy(InputAction.Retry),
            screen.RespawnButton = UiKit.Button("LoseScreen.Respawn", Palette.Violet, "video").WithKey(InputAction.Watch)));
    }
}
