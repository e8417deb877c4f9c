namespace Mirevale.Hud.Tricks;

/// <summary>Announces tricks above the level. A new one takes the place of the last at once.</summary>
public class TrickPopupUI : Component
{
    const float Stay = 1.2f, FadeOut = 0.2f;

    /// <summary>Between the counters of a level it hides nothing of the flight.</summary>
    const float BetweenCounters = -16, BelowThem = -96;

    public static TrickPopupUI Instance;

    readonly UiRect _place = UiRect.At(Anchor.Top, new(0, 64), new(0, BetweenCounters));
    readonly UiGroup _group = new() { BlocksPointer = false };
    readonly TrickPopup _trickPopup = new() { Icon = Make.Picture(44), Text = Make.Heading() };

    SceneObject Root => _trickPopup.Object;

    public void Init()
    {
        Instance = this;
        _trickPopup.Text.Color = Paint.Ink;
        Object.Add(new SceneObject("Tricks")
        {
            new Canvas { Order = CanvasOrder.Tricks },
            new SceneObject("trick", active: false)
            {
                _place, new FitContent { Width = true, Height = false }, _group, _trickPopup,
                Make.Plate("notice"), new Row { Padding = new(28, 0, 32, 4), Spacing = 12 }, _trickPopup.Icon.Object, _trickPopup.Text.Object,
            },
        });
    }

    public void Show(TrickPopupArgs args)
    {
        bool isSeen = Root.Active && _group.Alpha == 1;
        Root.Active = true;
        _trickPopup.Draw(args);
        if (!isSeen)
            Appear();
        Tween.Stop(_group);
        _group.Alpha = 1;
        _group.TweenAlpha(0, FadeOut).Delay(Stay).Then(() => Root.Active = false);
    }

    void Appear()
    {
        _place.Shift = new(0, GameplayUI.inst is { IsMiddleTaken: true } || App.IsPortrait ? BelowThem : BetweenCounters);
        Root.Scale = new(0.6f);
        Root.TweenScale(Vector2.One, 0.22f).With(Ease.OutBack);
    }
}
