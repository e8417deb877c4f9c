using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Menus.Levels;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Goals;

namespace Mirevale.Menus.Goals;

/// <summary>Tells the player that he has reached a goal. Cards come one after the other, and only while he has nothing else to look at: in a level when he has come to rest, and after a win in the menu, also while he chooses the next.</summary>
public class StatTrackerPopupUI : Component
{
    /// <summary>In real seconds.</summary>
    const float SlideTime = 0.35f, ShowTime = 3, PauseTime = 1;

    /// <summary>For so many real seconds a card has to be seen to be read.</summary>
    const float MinReadTime = 1.5f;

    /// <summary>In metres a second: whoever is slower lies or stands.</summary>
    const float MaxRestSpeed = 0.5f;

    const float Width = 480, Margin = 8;

    /// <summary>In a level it is smaller, and below his health: what he flies to lies in front of him or below.</summary>
    const float ScaleInPlay = 0.7f, HealthOffset = 124;

    /// <summary>In upright windows the player sees how his money grows.</summary>
    const float CountersOffset = 84;

    const float HiddenOffset = 140;

    public static StatTrackerPopupUI Instance;

    readonly AudioInfoSO _cardAudioInfo = AudioInfoSO.Get("GoalCard");
    readonly List<StatTrackerDrawerArgs> _missionSlotQueue = [];
    SceneObject _canvas;
    bool _isBusy;

    /// <summary>What the card tells that is there, and since when.</summary>
    StatTrackerDrawerArgs? _shownCard;
    double _shownTime;
    bool _isShownInPlay;
    UiRect _card;
    Vector2 _cardHiddenOffset;

    static bool IsInPlay => GameSystem.inst is { HasEnded: false } level && level.Exists();

    static bool IsCovered => LoadingScreen.Inst.RootGroup.Object.Active || OverlayUI.inst.IsCutscene || !GameSystem.Rules.AllowsDistractions || !ScreenManager.inst.HasNoScreensExcept<LevelsPanel>()
        || GameSystem.inst is { Result: GameResult.Win } level && level.Exists();

    static bool MustWait => IsCovered || IsInPlay && !IsAtRest;

    bool WasRead => Clock.RealNow > _shownTime + SlideTime + MinReadTime;

    static bool IsAtRest => SPlayer.instance.controller is { State.Value: SCState.physics, physicsController: { isGrounded: true } body } && body.GetRootVelocity().Length() < MaxRestSpeed;

    /// <summary>Where a card is held, how far from there it is seen, and how far it isn't. In the menu it hides neither who stands there nor a level, on a campaign's map not the way back.</summary>
    static (Vector2 Spot, Vector2 Seen, Vector2 Away) CardLayout =>
        IsInPlay ? (Anchor.TopLeft, new(Margin, -HealthOffset), new(-Width, -HealthOffset))
        : App.IsPortrait ? (Anchor.Top, new(0, -CountersOffset), new(0, HiddenOffset))
        : Game.IsMenu && !CampaignManager.inst.MapIsShown ? (Anchor.TopLeft, new(Margin, -Margin), new(Margin, HiddenOffset))
        : (Anchor.Top, new(0, -Margin), new(0, HiddenOffset));

    public void Init()
    {
        Instance = this;
        _canvas = Object.Add(new SceneObject("StatTrackers") { new Canvas { Order = CanvasOrder.Notifications } });
        this.Listen<GoalReachedEvent>(goal => Show(goal.Card));
    }

    /// <summary>Now, or once those before it have gone.</summary>
    public void Show(StatTrackerDrawerArgs args)
    {
        if (!_missionSlotQueue.Contains(args))
            _missionSlotQueue.Add(args);
    }

    protected override void OnFrame()
    {
        if (_shownCard != null && (_isShownInPlay != IsInPlay || IsCovered || WasRead && MustWait))
            Postpone(_shownCard);
        if (_missionSlotQueue.Count == 0 || _isBusy || MustWait)
            return;
        StatTrackerDrawerArgs args = _missionSlotQueue[0];
        _missionSlotQueue.RemoveAt(0);
        if (args.IsDue())
            SlideIn(args);
    }

    void SlideIn(StatTrackerDrawerArgs args)
    {
        (Vector2 spot, Vector2 seen, _cardHiddenOffset) = CardLayout;
        (_isBusy, _shownCard, _shownTime, _isShownInPlay, _card) = (true, args, Clock.RealNow, IsInPlay, UiRect.At(spot, new(Width, 0), _cardHiddenOffset));
        SceneObject card = _canvas.Add(new SceneObject("card", scale: new(IsInPlay ? ScaleInPlay : 1)) { _card, new Column(), new FitContent { Width = false, Height = true } });
        Assets.Get<Template>("Prefabs/UI/StatTracker")!.Create<StatTrackerDrawer>(card).Draw(args);
        AudioManager.Instance.Play2D(_cardAudioInfo);
        _card.TweenShift(seen, SlideTime).With(Ease.OutBack);
        SlideOut(SlideTime + ShowTime);
    }

    void SlideOut(float delay) => _card.TweenShift(_cardHiddenOffset, SlideTime).Delay(delay).Then(() =>
    {
        _shownCard = null;
        _card.Object.Destroy();
        this.WaitRealtime(() => _isBusy = false, PauseTime);
    });

    /// <summary>He goes on, and would have it in his way. It comes again only if he couldn't read it yet: once told is told.</summary>
    void Postpone(StatTrackerDrawerArgs args)
    {
        _shownCard = null;
        if (!WasRead)
            _missionSlotQueue.Insert(0, args);
        Tween.Stop(_card);
        SlideOut(delay: 0);
    }
}
