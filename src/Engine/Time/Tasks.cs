namespace Engine;

public static class Tasks
{
    /// <summary>Lets a task run without awaiting it. Logs the exception if it fails.</summary>
    public static void Forget(this Task task) => _ = LogFailure(task);

    /// <summary>Waits for a task to complete. Returns false if it takes longer than the given time, but lets it continue.</summary>
    public static async Task<bool> CompletesWithin(this Task task, double realSeconds)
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
            EngineLog.Info($"A task failed after the game had ended: {e}");   // the task tried to show something after the window had closed
        }
        catch (Exception e)
        {
            Guard.Report("Task", e);
        }
    }

    /// <summary>The number of waiting tasks, routines and tweens.</summary>
    public static int WaitingCount => Scheduler.All<Engine.Resumable>().Count();

    /// <summary>Abandons all tasks that are awaiting an <see cref="After"/>. After a reset, they would continue in a different game.</summary>
    public static void CancelWaits() => Scheduler.CancelTaskWaits();
}
