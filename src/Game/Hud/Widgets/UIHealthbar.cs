namespace Mirevale.Hud.Widgets;

/// <summary>A plain strip, as wide as there is health.</summary>
public class UIHealthbar : Component
{
    public UiRect healthbarStrip;
    public Image stripImage;
    public float smoothTime = 0.3f;

    /// <summary>How near to its value the strip stops.</summary>
    public float percistence = 0.01f;

    float _value = 1, _targetValue = 1, _smoothDamp, _fullWidth;
    bool _calculate;

    /// <summary>From 0 to 1. The strip moves there.</summary>
    public void SetValue(float value) => (_calculate, _targetValue) = (true, Math.Clamp(value, 0, 1));

    /// <summary>At once.</summary>
    public void SetValueHard(float value)
    {
        _calculate = false;
        Fill(value);
    }

    protected override void OnCreated() => _fullWidth = healthbarStrip.Extra.X;

    protected override void OnFrame()
    {
        if (!_calculate)
            return;
        if (Math.Abs(_targetValue - _value) < percistence)
            _calculate = false;
        else
            Fill(Smooth.Damp(ref _smoothDamp, _value, _targetValue, smoothTime, Clock.Delta));
    }

    void Fill(float value)
    {
        _value = value;
        healthbarStrip.Extra = healthbarStrip.Extra with { X = _fullWidth * value };
        stripImage.Enabled = value >= 0.01f;
    }
}
