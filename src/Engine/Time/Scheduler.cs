namespace Engine;

/// <summary>All that waits, in the order in which it began to: this order is behaviour.</summary>
static class Scheduler
{
    static readonly List<Resumable?>[] Lists = [.. Enum.GetValues<ResumePoint>().Select(_ => new List<Resumable?>())];

    public static void Add(Resumable item, ResumePoint point)
    {
        item.AddedFrame = Clock.Frame;
        Lists[(int)point].Add(item);
    }

    public static void CallAfter(double seconds, Action action) => Add(TaskWait.For(After.Seconds(seconds), action), ResumePoint.Frame);

    /// <summary>Nothing goes on in the frame in which it began, but for steps and the frame's end.</summary>
    public static void Run(ResumePoint point)
    {
        List<Resumable?> list = Lists[(int)point];
        int due = list.Count;
        for (int i = 0; i < due; i++)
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

    /// <summary>Of tasks only: routines and tweens end with what they belong to.</summary>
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
