namespace Engine;

/// <summary>A task's wait. Pooled so that awaiting the next frame creates no garbage.</summary>
sealed class TaskWait : Resumable
{
    static readonly Stack<TaskWait> Pool = [];
    After _after;
    double _due;
    Action _continuation = null!;

    /// <summary>The exception thrown by a wait's condition, to be rethrown in the task that continues next.</summary>
    public static Exception? ConditionError;

    internal override string LogPath => "Wait";

    public static TaskWait For(After after, Action continuation)
    {
        TaskWait wait = Pool.TryPop(out TaskWait? pooled) ? pooled : new();
        (wait._after, wait._due, wait._continuation) = (after, after.Due, continuation);
        return wait;
    }

    internal override bool Resume()
    {
        try
        {
            if (!_after.IsOver(_due))
                return false;
        }
        catch (Exception e)
        {
            ConditionError = e;
        }
        Action continuation = _continuation;
        (_after, _continuation) = (default, null!);
        Pool.Push(this);
        continuation();
        return true;
    }
}
