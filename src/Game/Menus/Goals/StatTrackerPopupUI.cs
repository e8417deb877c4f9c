using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Menus.Levels;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Goals;

namespace Mirevale.Menus.Goals;

/// <summary>Announces completed goals and new play modes, one card at a time. During levels, waits until the player's figure is at rest.</summary>
public class StatTrackerPopupUI : Component
{
    const float SlideTime = 0.35f, ShowTime = 3, PauseTime = 1;   // seconds, real time
    const float MinReadTime = 1.5f;   // seconds (real time); long enough to read a card
    const float MaxRestSpeed = 0.5f;   // m/s; slower figures count as at rest
    const float Width = 480, Margin = 8;

    const float ScaleInLevel = 0.7f;   // smaller during levels, so the player can see where the figure is flying
    const float CountersOffset = 84;   // keeps the currency counters visible in portrait windows
    const float HiddenOffset = 140;

    public static StatTrackerPopupUI Instance;

    readonly AudioInfoSO _cardAudioInfo = AudioInfoSO.Get("GoalCard");
    readonly List<StatTrackerDrawerArgs> _missionSlotQueue = [];
    SceneObject _canvas;
    bool _isBusy;
    StatTrackerDrawerArgs? _shownCard;
    double _shownTime;
    bool _isShownInLevel;
    UiRect _card;
    Vector2 _cardHiddenOffset;

    static bool IsInLevel => GameSystem.inst is { HasEnded: false } level && level.Exists();

    static bool IsCovered => LoadingScreen.Inst.RootGroup.Object.Active || OverlayUI.inst.IsCutscene || !GameSystem.Rules.AllowsDistractions || !ScreenManager.inst.HasNoScreensExcept<LevelsPanel>()
        || GameSystem.inst is { Result: GameResult.Win } level && level.Exists();

    static bool IsInMenu => Game.IsMenu && !CampaignManager.inst.MapIsShown;

    static bool MustWait => IsCovered || IsInLevel && !IsPlayerAtRest;

    bool WasRead => Clock.RealNow > _shownTime + SlideTime + MinReadTime;

    static bool IsPlayerAtRest => SPlayer.instance.controller is { State.Value: SCState.physics, physicsController: { isGrounded: true } body } && body.GetRootVelocity().Length() < MaxRestSpeed;

    /// <summary>Leaves room for the health bar, which is below the goal counters in portrait windows and next to them in others.</summary>
    static float HealthOffset => App.IsPortrait ? 132 : 80;

    /// <summary>Where the card is anchored, and its offsets while visible and while hidden. Depends on what the card mustn't cover, e.g. the menu's figure.</summary>
    static (Vector2 Anchor, Vector2 VisibleOffset, Vector2 HiddenOffset) CardLayout =>
        IsInLevel ? (Anchor.TopLeft, new(Margin, -HealthOffset), new(-Width, -HealthOffset))
        : App.IsPortrait ? (Anchor.Top, new(0, -CountersOffset), new(0, HiddenOffset))
        : IsInMenu ? (Anchor.TopLeft, new(Margin, -Margin), new(Margin, HiddenOffset))
        : (Anchor.Top, new(0, -Margin), new(0, HiddenOffset));

    public void Init()
    {
        Instance = this;
        _canvas = Object.Add(new SceneObject("StatTrackers") { new Canvas { Order = CanvasOrder.Notifications } });
        this.Listen<GoalReachedEvent>(goal => Show(goal.Card));
    }

    /// <summary>Queues a card, unless it's already waiting.</summary>
    public void Show(StatTrackerDrawerArgs args)
    {
        if (!_missionSlotQueue.Contains(args))
            _missionSlotQueue.Add(args);
    }

    protected override void OnFrame()
    {
        if (_shownCard != null && (_isShownInLevel != IsInLevel || IsCovered || WasRead && MustWait || !FitsHere(_shownCard)))
            Postpone(_shownCard);
        if (_isBusy || _missionSlotQueue.Find(FitsHere) is not { } args || MustWait)
            return;
        _missionSlotQueue.Remove(args);
        if (args.IsDue())
            SlideIn(args);
    }

    /// <summary>Returns whether a card can appear on the current screen. News can only be opened from the menu.</summary>
    static bool FitsHere(StatTrackerDrawerArgs args) => args.StatTracker != null || IsInMenu;

    void SlideIn(StatTrackerDrawerArgs args)
    {
        (Vector2 anchor, Vector2 visibleOffset, _cardHiddenOffset) = CardLayout;
        (_isBusy, _shownCard, _shownTime, _isShownInLevel, _card) = (true, args, Clock.RealNow, IsInLevel, UiRect.At(anchor, new(Width, 0), _cardHiddenOffset));
        SceneObject card = _canvas.Add(new SceneObject("card", scale: new(IsInLevel ? ScaleInLevel : 1)) { _card, new Column(), new FitContent { Width = false, Height = true } });
        Assets.Get<Template>("Prefabs/UI/StatTracker")!.Create<StatTrackerDrawer>(card).Draw(args);
        AudioManager.Instance.Play2D(_cardAudioInfo);
        _card.TweenShift(visibleOffset, SlideTime).With(Ease.OutBack);
        SlideOut(SlideTime + ShowTime);
    }

    void SlideOut(float delay) => _card.TweenShift(_cardHiddenOffset, SlideTime).Delay(delay).Then(() =>
    {
        _shownCard = null;
        _card.Object.Destroy();
        this.WaitRealtime(() => _isBusy = false, PauseTime);
    });

    /// <summary>Hides a card that's in the player's way. Brings it back later if they haven't had time to read it.</summary>
    void Postpone(StatTrackerDrawerArgs args)
    {
        _shownCard = null;
        if (!WasRead)
            _missionSlotQueue.Insert(0, args);
        Tween.Stop(_card);
        SlideOut(delay: 0);
    }
}
