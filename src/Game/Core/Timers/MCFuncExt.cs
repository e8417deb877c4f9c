namespace Mirevale.Core.Timers;

/// <summary>Delayed actions that end with the component they are started on.</summary>
public static class MCFuncExt
{
    public static void Wait(this Component m, Action? action, float delay) => m.Run(TimedTaskUtils.Wait(delay, action));

    public static void WaitRealtime(this Component m, Action? action, float delay) => m.Run(TimedTaskUtils.Wait_Realtime(delay, action));

    public static void WaitFrames(this Component m, Action? action, long ticks) => m.Run(TimedTaskUtils.WaitTicks(ticks, action));
}
