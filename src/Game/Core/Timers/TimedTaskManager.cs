namespace Mirevale.Core.Timers;

/// <summary>Runs delayed actions that outlive who asked for them, until a level ends and stops them all.</summary>
public class TimedTaskManager : SinglentonComponent<TimedTaskManager>
{
    /// <summary>After that many frames; with 0 inside the call.</summary>
    public Routine RunAction(Action? action, long ticks) => Run(TimedTaskUtils.WaitTicks(ticks, action));

    public Routine RunAction(Action? action, float timeDelay) => Run(TimedTaskUtils.Wait(timeDelay, action));

    public Routine RunActionNonDeltaTime(Action? action, float timeDelay) => Run(TimedTaskUtils.Wait_Realtime(timeDelay, action));

    public static Routine ExecuteOnInstance(IEnumerator<After> task) => instance.Run(task);

    public static void StopOnInstance(Routine? task) => task?.Stop();

    public void Stop() => StopRoutines();

    public void Stop(Routine? task) => task?.Stop();

    /// <summary>Goes on every frame for as long as the comparer agrees.</summary>
    public static IEnumerator<After> whileLoop<T>(T parameter, Func<T, bool> comparer, Func<T, T> increment, Action<T> action)
    {
        while (comparer(parameter))
        {
            action(parameter);
            parameter = increment(parameter);
            yield return After.Frame;
        }
    }
}
