namespace Mirevale.Menus.Main;

/// <summary>Slides an object into place when the menu appears.</summary>
/// <param name="startOffset">Where the object starts, relative to its final position.</param>
public class SlideIn(Vector2 startOffset, float delay = 0) : Component
{
    const float Duration = 0.4f;   // seconds

    protected override void OnStarted()
    {
        UiRect rect = Get<UiRect>()!;
        Vector2 target = rect.Shift;
        rect.Shift += startOffset;
        rect.TweenShift(target, Duration).With(Ease.OutBack).Delay(delay);
    }
}
