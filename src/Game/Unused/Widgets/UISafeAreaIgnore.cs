using Mirevale.Ui.Layout;

namespace Mirevale.Unused.Widgets;

/// <summary>Lets a background inside a <see cref="UISafeArea"/> cover the whole window.</summary>
public class UISafeAreaIgnore : Component
{
    Vector2 _lastMin, _lastMax;

    public void CancelOutSafeArea(bool force)
    {
        if (!Object.ActiveInScene || GetInParents<UISafeArea>()?.Get<UiRect>() is not { } area)
            return;
        Vector2 min = -area.OffsetLow, max = -area.OffsetHigh;
        if (!force && (min, max) == (_lastMin, _lastMax))
            return;
        (_lastMin, _lastMax) = (min, max);
        UiRect rect = Get<UiRect>()!;
        (rect.OffsetLow, rect.OffsetHigh) = (min, max);
    }

    protected override void OnEnabled() => CancelOutSafeArea(force: false);

    protected override void OnRectChanged() => CancelOutSafeArea(force: false);
}
