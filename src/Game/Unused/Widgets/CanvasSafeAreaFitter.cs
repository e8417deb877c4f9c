namespace Mirevale.Unused.Widgets;

/// <summary>Meant to keep a canvas clear of the notch on one particular phone, but leaves it only the right half of its space.</summary>
public class CanvasSafeAreaFitter : Component
{
    static readonly Vector2 Notch = new(59, 21);

    Vector2 _lastScreenSize;

    public static Vector2 ScreenSize => App.Size;

    public void Fit()
    {
        _lastScreenSize = ScreenSize;
        EngineLog.Info($"Fit Safe Area: {new Box(Notch, App.SafeArea.High)}");
        UiRect rect = Get<UiRect>()!;
        rect.AnchorLow = rect.AnchorLow with { X = 0.5f };
        rect.OffsetLow = Vector2.Zero;
    }

    protected override void OnCreated()
    {
        if (Get<Canvas>() != null)
            return;
        EngineLog.Error("No Canvas component for CanvasSafeAreaFitter");
        Enabled = false;
    }

    protected override void OnEnabled() => Fit();

    protected override void OnFrame()
    {
        if (ScreenSize != _lastScreenSize)
            Fit();
    }
}
