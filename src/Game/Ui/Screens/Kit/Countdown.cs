namespace Mirevale.Ui.Screens.Kit;

/// <summary>Shows the time left until a given date.</summary>
public class Countdown : Component
{
    public Label Text;

    DateTime _end;
    int _shownSeconds;

    /// <summary>Starts the countdown to a date in UTC.</summary>
    public void Start(DateTime end) => (_end, _shownSeconds) = (end, -1);

    protected override void OnFrame()
    {
        int seconds = Math.Max(0, (int)Math.Ceiling((_end - Clock.UtcNow).TotalSeconds));
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        Text.Text = MFormat.TimeSpanStr(TimeSpan.FromSeconds(seconds));
    }
}
