using Mirevale.Ui.Widgets.StatTrackers;

namespace Mirevale.Ui.Widgets.Popups;

/// <summary>Tells the player while he plays that he has come nearer to a goal. Cards come one after the other.</summary>
public class StatTrackerPopupUI : Component
{
    /// <summary>In real seconds.</summary>
    const float Slide = 0.35f, Stay = 3, Pause = 1;

    const float Width = 720, Hidden = 120, Shown = -176;

    public static StatTrackerPopupUI Instance;

    readonly List<StatTrackerDrawerArgs> _missionSlotQueue = [];
    UiRect _root;
    bool _isShown;

    public void Init()
    {
        Instance = this;
        _root = UiRect.At(Spot.Top, new(Width, 88), new(0, Hidden));
        Object.Add(new SceneObject("StatTrackers") { new Canvas { Order = CanvasOrder.Notices }, new SceneObject("banner") { _root, new Column() } });
    }

    /// <summary>Now, or once those before it have gone.</summary>
    public void Show(StatTrackerDrawerArgs args)
    {
        if (!_missionSlotQueue.Contains(args))
            _missionSlotQueue.Add(args);
        if (!_isShown)
            ShowNext();
    }

    void ShowNext()
    {
        _isShown = _missionSlotQueue.Count > 0;
        if (!_isShown)
            return;
        StatTrackerDrawerArgs args = _missionSlotQueue[0];
        _missionSlotQueue.RemoveAt(0);
        var card = Assets.Get<Template>("Prefabs/UI/StatTracker")!.Create<StatTrackerDrawer>(_root.Object);
        card.Draw(args);
        _root.TweenShift(new(0, Shown), Slide).With(Ease.OutBack);
        _root.TweenShift(new(0, Hidden), Slide).Delay(Slide + Stay).Then(() =>
        {
            card.Object.Destroy();
            this.WaitRealtime(ShowNext, Pause);
        });
    }
}
