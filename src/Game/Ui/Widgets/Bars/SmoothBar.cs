namespace Mirevale.Ui.Widgets.Bars;

/// <summary>A bar that moves smoothly to its value, from 0 to 1.</summary>
public abstract class SmoothBar : Component
{
    public float smoothTime = 0.3f;
    public float percistence = 0.01f;   // distance from the target value at which the bar stops moving

    float _value = 1, _targetValue = 1, _smoothDamp;
    bool _calculate;

    public virtual void SetValue(float value) => (_calculate, _targetValue) = (true, Math.Clamp(value, 0, 1));

    /// <summary>Sets the value without an animation.</summary>
    public void SetValueHard(float value)
    {
        _calculate = false;
        _value = value;
        Fill(value);
    }

    protected override void OnFrame()
    {
        if (!_calculate)
            return;
        if (Math.Abs(_targetValue - _value) < percistence)
        {
            _calculate = false;
            return;
        }
        _value = DampedSpring.MoveTowards(ref _smoothDamp, _value, _targetValue, smoothTime, Clock.Delta);
        Fill(_value);
    }

    protected abstract void Fill(float value);
}
