namespace Mirevale.Ui.Layout;

/// <summary>Keeps an element clear of the window's notches and rounded corners.</summary>
public class UISafeArea : Component
{
    public bool IgnoreTop;
    public bool IgnoreBottom;
    public bool IgnoreLeft;
    public bool IgnoreRight;

    Vector2 _lastMin, _lastMax;

    public void UpdateSafeArea(bool force)
    {
        if (!Object.ActiveInScene || GetInParents<Canvas>() is not { } canvas)
            return;
        Vector2 min = App.SafeArea.Low / canvas.Factor, max = (App.SafeArea.High - App.Size) / canvas.Factor;
        if (!force && (min, max) == (_lastMin, _lastMax))
            return;
        (_lastMin, _lastMax) = (min, max);
        UiRect rect = Get<UiRect>()!;
        rect.OffsetLow = new(IgnoreLeft ? 0 : min.X, IgnoreBottom ? 0 : min.Y);
        rect.OffsetHigh = new(IgnoreRight ? 1 : max.X, IgnoreTop ? 1 : max.Y);
    }

    protected override void OnEnabled() => UpdateSafeArea(force: true);

    protected override void OnRectChanged() => UpdateSafeArea(force: false);
}
