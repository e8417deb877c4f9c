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
    const float Slide = 0.35f, Stay = 3, Pause = 1;

    /// <summary>For so many real seconds a card has to be seen to be read.</summary>
    const float Reading = 1.5f;

    /// <summary>In metres a second: whoever is slower lies or stands.</summary>
    const float Rest = 0.5f;

    const float Width = 480, Margin = 8;

    /// <summary>In a level it is smaller, and below his health: what he flies to lies in front of him or below.</summary>
    const float ScaleInPlay = 0.7f, BelowHealth = 124;

    /// <summary>In upright windows the player sees how his money grows.</summary>
    const float BelowCounters = 84;

    const float Away = 140;

    public static StatTrackerPopupUI Instance;

    readonly AudioInfoSO _cardAudioInfo = AudioInfoSO.Named("GoalCard");
    readonly List<StatTrackerDrawerArgs> _missionSlotQueue = [];
    SceneObject _canvas;
    bool _isBusy;

    /// <summary>What the card tells that is there, and since when.</summary>
    StatTrackerDrawerArgs? _shown;
    double _shownSince;
    bool _isShownInPlay;
    UiRect _card;
    Vector2 _cardAway;

    static bool IsInPlay => GameSystem.inst is { HasEnded: false } level && level.Exists();

    static bool IsCovered => LoadingScreen.Inst.RootGroup.Object.Active || OverlayUI.inst.IsCutscene || !GameSystem.Rules.AllowsDistractions || !ScreenManager.inst.HasAtMost<LevelsPanel>()
        || GameSystem.inst is { Result: GameResult.Win } level && level.Exists();

    static bool MustWait => IsCovered || IsInPlay && !IsAtRest;

    bool WasRead => Clock.RealNow > _shownSince + Slide + Reading;

    static bool IsAtRest => SPlayer.instance.controller is { State.Value: SCState.physics, physicsController: { isGrounded: true } body } && body.GetRootVelocity().Length() < Rest;

    /// <summary>Where a card is held, how far from there it is seen, and how far it isn't. In the menu it hides neither who stands there nor a level, on a campaign's map not the way back.</summary>
    static (Vector2 Spot, Vector2 Seen, Vector2 Away) Place =>
        IsInPlay ? (Anchor.TopLeft, new(Margin, -BelowHealth), new(-Width, -BelowHealth))
        : App.IsPortrait ? (Anchor.Top, new(0, -BelowCounters), new(0, Away))
        : Game.IsMenu && !CampaignManager.inst.MapIsShown ? (Anchor.TopLeft, new(Margin, -Margin), new(Margin, Away))
        : (Anchor.Top, new(0, -Margin), new(0, Away));

    public void Init()
    {
        Instance = this;
        _canvas = Object.Add(new SceneObject("StatTrackers") { new Canvas { Order = CanvasOrder.Notices } });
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
        if (_shown != null && (_isShownInPlay != IsInPlay || IsCovered || WasRead && MustWait))
            PutOff(_shown);
        if (_missionSlotQueue.Count == 0 || _isBusy || MustWait)
            return;
        StatTrackerDrawerArgs args = _missionSlotQueue[0];
        _missionSlotQueue.RemoveAt(0);
        if (args.IsDue())
            SlideIn(args);
    }

    void SlideIn(StatTrackerDrawerArgs args)
    {
        (Vector2 spot, Vector2 seen, _cardAway) = Place;
        (_isBusy, _shown, _shownSince, _isShownInPlay, _card) = (true, args, Clock.RealNow, IsInPlay, UiRect.At(spot, new(Width, 0), _cardAway));
        SceneObject card = _canvas.Add(new SceneObject("card", scale: new(IsInPlay ? ScaleInPlay : 1)) { _card, new Column(), new FitContent { Width = false, Height = true } });
        Assets.Get<Template>("Prefabs/UI/StatTracker")!.Create<StatTrackerDrawer>(card).Draw(args);
        AudioManager.Instance.Play2D(_cardAudioInfo);
        _card.TweenShift(seen, Slide).With(Ease.OutBack);
        SlideOut(Slide + Stay);
    }

    void SlideOut(float delay) => _card.TweenShift(_cardAway, Slide).Delay(delay).Then(() =>
    {
        _shown = null;
        _card.Object.Destroy();
        this.WaitRealtime(() => _isBusy = false, Pause);
    });

    /// <summary>He goes on, and would have it in his way. It comes again only if he couldn't read it yet: once told is told.</summary>
    void PutOff(StatTrackerDrawerArgs args)
    {
        _shown = null;
        if (!WasRead)
            _missionSlotQueue.Insert(0, args);
        Tween.Stop(_card);
        SlideOut(delay: 0);
    }
}
