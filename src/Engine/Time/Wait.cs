namespace Engine;

/// <summary>One wait of a task. Used again and again, so that awaiting the next frame leaves nothing to collect.</summary>
sealed class Wait : Waiting
{
    static readonly Stack<Wait> Spare = [];
    After _after;
    double _due;
    Action _go = null!;

    /// <summary>What the condition of a wait has thrown: the task that wakes up next throws it on.</summary>
    public static Exception? Failure;

    internal override string Where => "Wait";

    public static Wait For(After after, Action go)
    {
        Wait wait = Spare.TryPop(out Wait? spare) ? spare : new();
        (wait._after, wait._due, wait._go) = (after, after.Due, go);
        return wait;
    }

    internal override bool GoOn()
    {
        try
        {
            if (!_after.IsOver(_due))
                return false;
        }
        catch (Exception e)
        {
            Failure = e;
        }
        Action go = _go;
        (_after, _go) = (default, null!);
        Spare.Push(this);
        go();
        return true;
    }
}
