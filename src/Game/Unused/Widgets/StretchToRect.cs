namespace Mirevale.Unused.Widgets;

public class StretchToRect : Component
{
    public Vector2 OffsetMin;
    public Vector2 OffsetMax;

    protected override void OnCreated()
    {
        UiRect rect = Get<UiRect>()!;
        (rect.OffsetLow, rect.OffsetHigh) = (OffsetMin, OffsetMax);
    }
}
