namespace Mirevale.Menus.Main;

/// <summary>Comes to its place when the menu appears.</summary>
/// <param name="from">Seen from that place.</param>
public class SlideIn(Vector2 from, float delay = 0) : Component
{
    const float Duration = 0.4f;

    protected override void OnStarted()
    {
        UiRect rect = Get<UiRect>()!;
        Vector2 place = rect.Shift;
        rect.Shift += from;
        rect.TweenShift(place, Duration).With(Ease.OutBack).Delay(delay);
    }
}
