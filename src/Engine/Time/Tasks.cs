namespace Engine;

public static class Tasks
{
    /// <summary>For a task that nobody awaits: its failure is logged at once.</summary>
    public static void Forget(this Task task) => _ = LogFailure(task);

    /// <summary>False if it took longer than that; the task itself goes on.</summary>
    public static async Task<bool> Within(this Task task, double realSeconds)
    {
        double end = Clock.RealNow + realSeconds - Clock.Epsilon;
        await After.True(() => task.IsCompleted || Clock.RealNow >= end);
        if (!task.IsCompleted)
            return false;
        await task;
        return true;
    }

    static async Task LogFailure(Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException) { }
        catch (Exception e) when (Loop.HasEnded && e is not (IOException or UnauthorizedAccessException))
        {
            EngineLog.Info($"Too late: {e}");   // it wanted to show something, but the window is closed
        }
        catch (Exception e)
        {
            Guard.Report("Task", e);
        }
    }

    /// <summary>How many tasks, routines and tweens wait to go on.</summary>
    public static int WaitingCount => Scheduler.All<Engine.Resumable>().Count();

    /// <summary>Whatever awaits an After at this moment never goes on: at a reset it would meet another game.</summary>
    public static void CancelWaits() => Scheduler.CancelTaskWaits();
}
