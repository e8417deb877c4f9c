namespace Mirevale.Ui.Layout;

/// <summary>Gives its rectangle another place while the window is upright.</summary>
public class PortraitRect(UiRect portraitRect) : Component
{
    UiRect _landscapeRect;
    bool _isPortrait;

    protected override void OnCreated()
    {
        Copy(Get<UiRect>()!, _landscapeRect = new());
        ApplyOrientation();
    }

    protected override void OnFrame() => ApplyOrientation();

    void ApplyOrientation()
    {
        if (App.IsPortrait == _isPortrait)
            return;
        _isPortrait = App.IsPortrait;
        UiRect rect = Get<UiRect>()!;
        Tween.Complete(rect);   // it would go on to its place in the other window
        Copy(_isPortrait ? portraitRect : _landscapeRect, rect);
    }

    static void Copy(UiRect from, UiRect to)
    {
        to.AnchorLow = from.AnchorLow;
        to.AnchorHigh = from.AnchorHigh;
        to.Pivot = from.Pivot;
        to.Extra = from.Extra;
        to.Shift = from.Shift;
        to.IgnoresLayout = from.IgnoresLayout;
    }
}
