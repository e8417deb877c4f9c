namespace Mirevale.Core.Timers;

/// <summary>Waits for those who end before their call is due. Whoever stays writes <see cref="MCFuncExt.Wait"/>. Every change of the scene ends them all.</summary>
public class TimedTaskManager : SinglentonComponent<TimedTaskManager>
{
    public Routine RunAction(Action? action, long ticks) => this.WaitFrames(action, ticks);

    public Routine RunAction(Action? action, float timeDelay) => this.Wait(action, timeDelay);

    public Routine RunActionNonDeltaTime(Action? action, float timeDelay) => this.WaitRealtime(action, timeDelay);

    public static Routine ExecuteOnInstance(IEnumerator<After> task) => instance.Run(task);

    public static void StopOnInstance(Routine? task) => task?.Stop();

    public void Stop() => StopRoutines();

    public void Stop(Routine? task) => task?.Stop();

    /// <summary>Goes on every frame for as long as the comparer agrees.</summary>
    public static IEnumerator<After> whileLoop<T>(T parameter, Func<T, bool> comparer, Func<T, T> increment, Action<T> action)
    {
        for (; comparer(parameter); parameter = increment(parameter))
        {
            action(parameter);
            yield return After.Frame;
        }
    }
}
