namespace Mirevale.Unused.Widgets;

/// <summary>Changes the opacity of a UI group along a curve, in real time.</summary>
public class CanvasGroupAlphaAnimator : Component
{
    public Curve Curve;
    public bool ResetOnEnable;
    public UiGroup CanvasGroup;

    float _time;

    protected override void OnEnabled()
    {
        if (ResetOnEnable)
            _time = 0;
    }

    protected override void OnFrame()
    {
        _time += Clock.RealDelta;
        CanvasGroup.Alpha = Curve.Evaluate(_time);
    }
}
