namespace Mirevale.Core.Timers;

/// <summary>Creates routines that delay or repeat an action. Start them with <see cref="Component.Run"/>.</summary>
public static class TimedTaskUtils
{
    public static Routine StartOnInstance(IEnumerator<After> task) => TimedTaskManager.ExecuteOnInstance(task);

    /// <summary>Calls the action after a number of frames, once the last of these frames has been drawn.</summary>
    public static IEnumerator<After> WaitFrames(long frames, Action? action) => Delay(After.FrameEnd, frames, action);

    public static IEnumerator<After> Wait(float time, Action? action) => Delay(After.Seconds(time), 1, action);

    public static IEnumerator<After> Wait_Realtime(float time, Action? action) => Delay(After.RealSeconds(time), 1, action);

    /// <summary>Calls the action every frame with the progress, from 0 to 1.</summary>
    public static IEnumerator<After> Lerp01(float duration, bool realtime, Action<float>? action, Action? finish_action = null)
    {
        for (float t = 0; t < 1; t += (realtime ? Clock.RealDelta : Clock.Delta) / duration)
        {
            action?.Invoke(t);
            yield return After.FrameEnd;
        }
        action?.Invoke(1);
        finish_action?.Invoke();
    }

    internal static IEnumerator<After> Delay(After wait, long count, Action? action)
    {
        for (long i = 0; i < count; i++)
            yield return wait;
        action?.Invoke();
    }
}
