namespace Engine;

/// <summary>Holds everything that is waiting, in the order in which it started. Gameplay depends on this order.</summary>
static class Scheduler
{
    static readonly List<Resumable?>[] Lists = [.. Enum.GetValues<ResumePoint>().Select(_ => new List<Resumable?>())];

    public static void Add(Resumable item, ResumePoint point)
    {
        item.AddedFrame = Clock.Frame;
        Lists[(int)point].Add(item);
    }

    public static void CallAfter(double seconds, Action action) => Add(TaskWait.For(After.Seconds(seconds), action), ResumePoint.Frame);

    /// <summary>Resumes everything whose wait is over. Frame waits never end in the frame they began in.</summary>
    public static void Run(ResumePoint point)
    {
        List<Resumable?> list = Lists[(int)point];
        int count = list.Count;
        for (int i = 0; i < count; i++)
        {
            if (list[i] is not { } item || point == ResumePoint.Frame && item.AddedFrame == Clock.Frame)
                continue;
            try
            {
                if (!item.Resume())
                    continue;
            }
            catch (Exception e)
            {
                Guard.Report(item.LogPath, e);
            }
            list[i] = null;
        }
        list.RemoveAll(static w => w is null);
    }

    /// <summary>Cancels the waits of tasks. Routines and tweens don't need this, because they end with their owners.</summary>
    public static void CancelTaskWaits()
    {
        foreach (List<Resumable?> list in Lists)
            for (int i = 0; i < list.Count; i++)
                if (list[i] is TaskWait)
                    list[i] = null;
    }

    public static IEnumerable<T> All<T>() where T : Resumable => Lists.SelectMany(list => list).OfType<T>();

    public static void Clear()
    {
        foreach (List<Resumable?> list in Lists)
            list.Clear();
    }
}
