using Engine;

namespace Mirevale.Tests.Helpers;

static class PlayExtensions
{
    /// <summary>Plays on until the task is complete, and returns its result.</summary>
    public static T WaitForResult<T>(this Play play, Task<T> task, double within = 10)
    {
        play.Until(() => task.IsCompleted, within);
        return task.GetAwaiter().GetResult();
    }

    public static void Wait(this Play play, Task task, double within = 10)
    {
        play.Until(() => task.IsCompleted, within);
        task.GetAwaiter().GetResult();
    }
}
