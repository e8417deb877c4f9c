namespace Mirevale.Hud.Tricks;

/// <summary>Announces tricks at the top of the screen. A new trick immediately replaces the previous one.</summary>
public class TrickPopupUI : Component
{
    const float DisplayTime = 1.2f, FadeOutTime = 0.2f;   // seconds
    const float OffsetBetweenCounters = -16,   // distance from the top edge; preferred, because it covers less of the level
        OffsetBelowCounters = -96;   // distance from the top edge; used in portrait, or if there's no room between the counters

    public static TrickPopupUI Instance;

    readonly UiRect _rect = UiRect.At(Anchor.Top, new(0, 64), new(0, OffsetBetweenCounters));
    readonly UiGroup _group = new() { BlocksPointer = false };
    readonly TrickPopup _trickPopup = new() { Icon = UiKit.Picture(44), Text = UiKit.Heading() };

    SceneObject Root => _trickPopup.Object;

    public void Init()
    {
        Instance = this;
        _trickPopup.Text.Color = Palette.Ink;
        Object.Add(new SceneObject("Tricks")
        {
            new Canvas { Order = CanvasOrder.Tricks },
            new SceneObject("trick", active: false)
            {
                _rect, new FitContent { Width = true, Height = false }, _group, _trickPopup,
                UiKit.PanelImage("notice"), new Row { Padding = new(28, 0, 32, 4), Spacing = 12 }, _trickPopup.Icon.Object, _trickPopup.Text.Object,
            },
        });
    }

    public void Show(TrickPopupArgs args)
    {
        bool isVisible = Root.Active && _group.Alpha == 1;
        Root.Active = true;
        _trickPopup.Draw(args);
        if (!isVisible)
            AnimateIn();
        Tween.Stop(_group);
        _group.Alpha = 1;
        _group.TweenAlpha(0, FadeOutTime).Delay(DisplayTime).Then(() => Root.Active = false);
    }

    void AnimateIn()
    {
        _rect.Shift = new(0, GameplayUI.inst is { IsTopCenterOccupied: true } || App.IsPortrait ? OffsetBelowCounters : OffsetBetweenCounters);
        Root.Scale = new(0.6f);
        Root.TweenScale(Vector2.One, 0.22f).With(Ease.OutBack);
    }
}
