namespace Mirevale.Unused.Widgets;

/// <summary>A time that runs out, written anew once a second.</summary>
public class TimerView : Component
{
    public Label TimerText;

    /// <summary>From the whole time to none.</summary>
    public Gradient TimerGradient;

    float _startValue;
    int _shownSeconds;

    public void Init(float time) => (_startValue, _shownSeconds) = (time, (int)time);

    public void SetTime(float time)
    {
        if ((int)time == _shownSeconds)
            return;
        _shownSeconds = (int)time;
        TimerText.Text = MFormat.TimeSpanMs(TimeSpan.FromSeconds(time));
        TimerText.Color = TimerGradient.At(1 - time / _startValue);
    }
}
