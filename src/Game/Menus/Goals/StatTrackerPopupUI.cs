using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Menus.Levels;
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
    UiRect _top, _side;

    /// <summary>At the upper left: in the menu it hides neither who stands there nor a level.</summary>
    UiRect _corner;
    bool _isBusy;

    /// <summary>What the card tells that is there, and since when.</summary>
    StatTrackerDrawerArgs? _shown;
    double _shownSince;
    UiRect _edge;

    static bool IsInPlay => GameSystem.inst is { HasEnded: false } level && level.Exists();

    static bool IsCovered => LoadingScreen.Inst.RootGroup.Object.Active || OverlayUI.inst.IsCutscene || !GameSystem.Rules.AllowsDistractions || !ScreenManager.inst.HasAtMost<LevelsPanel>()
        || GameSystem.inst is { Result: GameResult.Win } level && level.Exists();

    static bool MustWait => IsCovered || IsInPlay && !IsAtRest;

    bool WasRead => Clock.RealNow > _shownSince + Slide + Reading;

    static bool IsAtRest => SPlayer.instance.controller is { State.Value: SCState.physics, physicsController: { isGrounded: true } body } && body.GetRootVelocity().Length() < Rest;

    public void Init()
    {
        Instance = this;
        _top = UiRect.At(Spot.Top, new(Width, 0), new(0, Away));
        _side = UiRect.At(Spot.TopLeft, new(Width, 0), new(-Width, -BelowHealth));
        _corner = UiRect.At(Spot.TopLeft, new(Width, 0), new(Margin, Away));
        Object.Add(new SceneObject("StatTrackers") { new Canvas { Order = CanvasOrder.Notices }, Banner(_top), Banner(_side), Banner(_corner) });
        _side.Object.Scale = new(ScaleInPlay);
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
        if (_shown != null && (_edge == _side != IsInPlay || IsCovered || WasRead && MustWait))
            PutOff(_shown);
        if (_missionSlotQueue.Count == 0 || _isBusy || MustWait)
            return;
        StatTrackerDrawerArgs args = _missionSlotQueue[0];
        _missionSlotQueue.RemoveAt(0);
        if (args.IsDue())
            Show(args, IsInPlay ? _side : !App.IsUpright && Game.IsMenu ? _corner : _top);
    }

    /// <summary>From an edge of the window, and back there.</summary>
    void Show(StatTrackerDrawerArgs args, UiRect edge)
    {
        _isBusy = true;
        (_shown, _shownSince, _edge) = (args, Clock.RealNow, edge);
        Assets.Get<Template>("Prefabs/UI/StatTracker")!.Create<StatTrackerDrawer>(edge.Object).Draw(args);
        AudioManager.Instance.Play2D(_cardAudioInfo);
        edge.TweenShift(PlaceOf(edge, isSeen: true), Slide).With(Ease.OutBack);
        Leave(edge, Slide + Stay);
    }

    void Leave(UiRect edge, float delay) => edge.TweenShift(PlaceOf(edge, isSeen: false), Slide).Delay(delay).Then(() =>
    {
        _shown = null;
        edge.Below<StatTrackerDrawer>()!.Object.Destroy();
        this.WaitRealtime(() => _isBusy = false, Pause);
    });

    Vector2 PlaceOf(UiRect edge, bool isSeen) => edge == _side
        ? new(isSeen ? Margin : -Width, -BelowHealth)
        : new(edge == _corner ? Margin : 0, !isSeen ? Away : App.IsUpright ? -BelowCounters : -Margin);

    /// <summary>He goes on, and would have it in his way. It comes again only if he couldn't read it yet: once told is told.</summary>
    void PutOff(StatTrackerDrawerArgs args)
    {
        _shown = null;
        if (!WasRead)
            _missionSlotQueue.Insert(0, args);
        Tween.Stop(_edge);
        Leave(_edge, delay: 0);
    }

    static SceneObject Banner(UiRect place) => new("banner") { place, new Column(), new FitContent { Width = false, Height = true } };
}
