using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Hud.EndScreens;

namespace Mirevale.Menus.Goals;

/// <summary>Tells the player that he has reached a goal. Cards come one after the other, and wait while something else is told.</summary>
public class StatTrackerPopupUI : Component
{
    /// <summary>In real seconds.</summary>
    const float Slide = 0.35f, Stay = 3, Pause = 1;

    /// <summary>In a level it fits between the buttons, and in an upright window above them, so that it hides nothing of the flight.</summary>
    const float Width = 480, Margin = 16, AboveButtons = 130;

    /// <summary>In the menu, and in upright windows, the player sees how his money grows.</summary>
    const float BelowCounters = 84;

    const float Away = 140;

    public static StatTrackerPopupUI Instance;

    readonly AudioInfoSO _cardAudioInfo = AudioInfoSO.Named("GoalCard");
    readonly List<StatTrackerDrawerArgs> _missionSlotQueue = [];
    UiRect _top, _bottom;
    bool _isShown;

    /// <summary>What the card at the lower edge tells, while it is there.</summary>
    StatTrackerDrawerArgs? _atFoot;

    static bool IsInPlay => GameSystem.inst is { HasEnded: false } level && level.Exists();

    /// <summary>Upwards from the edge.</summary>
    static float Place => IsInPlay
        ? App.IsUpright ? AboveButtons : Margin
        : App.IsUpright || Game.IsMenu ? -BelowCounters : -Margin;

    /// <summary>Who looks at his goals sees this one there.</summary>
    static bool MustWait => LoadingScreen.Inst.RootGroup.Object.Active || OverlayUI.inst.IsCutscene || GameSystem.IsTutorial || Scenes.First<GoalCards>() != null
        || GameSystem.inst is { Result: GameResult.Win } level && level.Exists() && Scenes.First<WinScreen>() is not { HasShownStars: true };

    public void Init()
    {
        Instance = this;
        _top = UiRect.At(Spot.Top, new(Width, 0), new(0, Away));
        _bottom = UiRect.At(Spot.Bottom, new(Width, 0), new(0, -Away));
        Object.Add(new SceneObject("StatTrackers") { new Canvas { Order = CanvasOrder.Notices }, Banner(_top), Banner(_bottom) });
    }

    /// <summary>Now, or once those before it have gone.</summary>
    public void Show(StatTrackerDrawerArgs args)
    {
        if (!_missionSlotQueue.Contains(args))
            _missionSlotQueue.Add(args);
    }

    protected override void OnFrame()
    {
        if (_atFoot != null && GameSystem.inst is { HasEnded: true } level && level.Exists())
            MoveUp(_atFoot);
        if (_missionSlotQueue.Count == 0 || _isShown || MustWait)
            return;
        StatTrackerDrawerArgs args = _missionSlotQueue[0];
        _missionSlotQueue.RemoveAt(0);
        if (args.IsDue())
            Show(args, IsInPlay ? _bottom : _top, Place);
    }

    /// <summary>From an edge of the window, and back there.</summary>
    void Show(StatTrackerDrawerArgs args, UiRect edge, float height)
    {
        _isShown = true;
        _atFoot = edge == _bottom ? args : null;
        Assets.Get<Template>("Prefabs/UI/StatTracker")!.Create<StatTrackerDrawer>(edge.Object).Draw(args);
        AudioManager.Instance.Play2D(_cardAudioInfo);
        edge.TweenShift(new(0, height), Slide).With(Ease.OutBack);
        Leave(edge, Slide + Stay);
    }

    void Leave(UiRect edge, float delay) => edge.TweenShift(new(0, edge == _top ? Away : -Away), Slide).Delay(delay).Then(() =>
    {
        _atFoot = null;
        edge.Below<StatTrackerDrawer>()!.Object.Destroy();
        this.WaitRealtime(() => _isShown = false, Pause);
    });

    /// <summary>End screens have their buttons at the lower edge. The card comes again from above.</summary>
    void MoveUp(StatTrackerDrawerArgs args)
    {
        _atFoot = null;
        _missionSlotQueue.Insert(0, args);
        Tween.Stop(_bottom);
        Leave(_bottom, delay: 0);
    }

    static SceneObject Banner(UiRect place) => new("banner") { place, new Column(), new FitContent { Width = false, Height = true } };
}
