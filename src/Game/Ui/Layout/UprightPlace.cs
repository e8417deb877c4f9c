namespace Mirevale.Ui.Layout;

/// <summary>Gives its rectangle another place while the window is upright.</summary>
public class UprightPlace(UiRect upright) : Component
{
    UiRect _usual;
    bool _isUpright;

    protected override void OnCreated()
    {
        Copy(Get<UiRect>()!, _usual = new());
        Choose();
    }

    protected override void OnFrame() => Choose();

    void Choose()
    {
        if (App.IsPortrait == _isUpright)
            return;
        _isUpright = App.IsPortrait;
        UiRect rect = Get<UiRect>()!;
        Tween.Complete(rect);   // it would go on to its place in the other window
        Copy(_isUpright ? upright : _usual, rect);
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
