namespace Mirevale.Unused.Widgets;

/// <summary>A countdown that is redrawn once per second.</summary>
public class TimerView : Component
{
    public Label TimerText;
    public Gradient TimerGradient;   // from the full time (0) to no time left (1)

    float _startValue;
    int _shownSeconds;

    public void Init(float time) => (_startValue, _shownSeconds) = (time, (int)time);

    public void SetTime(float time)
    {
        if ((int)time == _shownSeconds)
            return;
        _shownSeconds = (int)time;
        TimerText.Text = MFormat.TimeSpanMs(TimeSpan.FromSeconds(time));
        TimerText.Color = TimerGradient.Evaluate(1 - time / _startValue);
    }
}
