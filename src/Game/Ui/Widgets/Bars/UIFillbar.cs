namespace Mirevale.Ui.Widgets.Bars;

/// <summary>A bar that follows its value smoothly.</summary>
public class UIFillbar : Component
{
    /// <summary>From the empty to the full bar.</summary>
    public Gradient FillGradient;
    public float LateSmoothTime = 0.2f;
    public float SmoothTime = 0.2f;
    public float StartValue = 1;

    /// <summary>As wide as the value says, within the object above it.</summary>
    public Image FillImage;

    /// <summary>Follows in its own time, and shows what has just been lost.</summary>
    public Image LateFillImage;

    float _value, _smoothValue, _lateValue, _smoothVelocity, _lateVelocity;

    public void Set(float value, bool instant)
    {
        _value = Math.Clamp(value, 0, 1);
        if (!instant)
            return;
        _smoothValue = _lateValue = _value;
        _smoothVelocity = _lateVelocity = 0;
        Draw();
    }

    public void SetColor(Color color) => FillGradient = Utils.FromColor(color);

    protected override void OnCreated() => Set(StartValue, instant: true);

    protected override void OnFrame()
    {
        _smoothValue = Smooth.Damp(ref _smoothVelocity, _smoothValue, _value, SmoothTime, Clock.RealDelta);
        _lateValue = Smooth.Damp(ref _lateVelocity, _lateValue, _value, LateSmoothTime, Clock.RealDelta);
        Draw();
    }

    void Draw()
    {
        Stretch(FillImage, _smoothValue);
        Stretch(LateFillImage, _lateValue);
        FillImage.Color = FillGradient.At(_smoothValue);
    }

    static void Stretch(Image fill, float value) => fill.Get<UiRect>()!.AnchorHigh = new(Math.Clamp(value, 0, 1), 1);
}
