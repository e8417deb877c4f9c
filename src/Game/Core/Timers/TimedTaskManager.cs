namespace Mirevale.Core.Timers;

/// <summary>Runs delayed calls that must outlive the component requesting them. For all others, use <see cref="MCFuncExt.Wait"/>.</summary>
public class TimedTaskManager : SinglentonComponent<TimedTaskManager>
{
    public Routine RunAction(Action? action, long frames) => this.WaitFrames(action, frames);

    public Routine RunAction(Action? action, float timeDelay) => this.Wait(action, timeDelay);

    public Routine RunActionNonDeltaTime(Action? action, float timeDelay) => this.WaitRealtime(action, timeDelay);

    public static Routine ExecuteOnInstance(IEnumerator<After> task) => instance.Run(task);

    public static void StopOnInstance(Routine? task) => task?.Stop();

    public void Stop() => StopRoutines();

    public void Stop(Routine? task) => task?.Stop();

    /// <summary>Repeats an action every frame while the comparer returns true.</summary>
    public static IEnumerator<After> whileLoop<T>(T parameter, Func<T, bool> comparer, Func<T, T> increment, Action<T> action)
    {
        for (; comparer(parameter); parameter = increment(parameter))
        {
            action(parameter);
            yield return After.Frame;
        }
    }
}
