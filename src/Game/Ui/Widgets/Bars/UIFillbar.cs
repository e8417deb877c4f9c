namespace Mirevale.Ui.Widgets.Bars;

/// <summary>A progress bar that moves smoothly to its value.</summary>
public class UIFillbar : Component
{
    public Gradient FillGradient;   // from empty to full
    public float LateSmoothTime = 0.2f;
    public float SmoothTime = 0.2f;
    public float StartValue = 1;
    public Image FillImage;
    public Image LateFillImage;   // moves more slowly, to show what was just lost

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
        _smoothValue = DampedSpring.MoveTowards(ref _smoothVelocity, _smoothValue, _value, SmoothTime, Clock.RealDelta);
        _lateValue = DampedSpring.MoveTowards(ref _lateVelocity, _lateValue, _value, LateSmoothTime, Clock.RealDelta);
        Draw();
    }

    void Draw()
    {
        Stretch(FillImage, _smoothValue);
        Stretch(LateFillImage, _lateValue);
        FillImage.Color = FillGradient.Evaluate(_smoothValue);
    }

    static void Stretch(Image fill, float value) => fill.Get<UiRect>()!.AnchorHigh = new(Math.Clamp(value, 0, 1), 1);
}
