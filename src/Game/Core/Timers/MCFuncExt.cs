namespace Mirevale.Core.Timers;

/// <summary>The way to delay a call. It ends with the component, and when its object is switched off.</summary>
public static class MCFuncExt
{
    /// <summary>In game seconds.</summary>
    public static Routine Wait(this Component m, Action? action, float delay) => m.Run(TimedTaskUtils.Wait(delay, action));

    public static Routine WaitRealtime(this Component m, Action? action, float delay) => m.Run(TimedTaskUtils.Wait_Realtime(delay, action));

    /// <summary>With 0 inside the call.</summary>
    public static Routine WaitFrames(this Component m, Action? action, long ticks) => m.Run(TimedTaskUtils.Delay(After.Frame, ticks, action));
}
