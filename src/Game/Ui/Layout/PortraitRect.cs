namespace Mirevale.Ui.Layout;

/// <summary>Gives an object a different rectangle while the window is in portrait orientation.</summary>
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
        Tween.Complete(rect);   // otherwise, a running tween would move the object back
        Copy(_isPortrait ? portraitRect : _landscapeRect, rect);
    }

    static void Copy(UiRect source, UiRect target)
    {
        target.AnchorLow = source.AnchorLow;
        target.AnchorHigh = source.AnchorHigh;
        target.Pivot = source.Pivot;
        target.ExtraSize = source.ExtraSize;
        target.Shift = source.Shift;
        target.IgnoresLayout = source.IgnoresLayout;
    }
}
