namespace Mirevale.Core.Timers;

/// <summary>Delayed actions and progress reports as routines, for any component to run, and the game's own host for those that belong to nobody.</summary>
public class TimedTaskUtils : Component
{
    /// <summary>Set by the game's start.</summary>
    public static TimedTaskUtils inst;

    public static Routine StartOnInstance(IEnumerator<After> task) => inst.Run(task);

    /// <summary>Counts the ends of frames, when the picture is complete.</summary>
    public static IEnumerator<After> WaitFrames(long frames, Action? action) => Delay(After.FrameEnd, frames, action);

    public static IEnumerator<After> Wait(float time, Action? action) => Delay(After.Seconds(time), 1, action);

    public static IEnumerator<After> Wait_Realtime(float time, Action? action) => Delay(After.RealSeconds(time), 1, action);

    /// <summary>Calls the action with 0 at once, then at the end of each frame with what has passed of the duration, at last with 1.</summary>
    public static IEnumerator<After> Lerp01(float duration, bool realtime, Action<float>? action, Action? finish_action = null)
    {
        float t = 0;
        while (t < 1)
        {
            action?.Invoke(t);
            yield return After.FrameEnd;
            t += (realtime ? Clock.RealDelta : Clock.Delta) / duration;
        }
        action?.Invoke(1);
        finish_action?.Invoke();
    }

    /// <summary>Nothing to wait for runs the action inside the call.</summary>
    internal static IEnumerator<After> WaitTicks(long ticks, Action? action) => Delay(After.Frame, ticks, action);

    static IEnumerator<After> Delay(After wait, long times, Action? action)
    {
        for (long i = 0; i < times; i++)
            yield return wait;
        action?.Invoke();
    }
}
