namespace Mirevale.Core.Timers;

/// <summary>Schedules delayed calls, which are cancelled when the component is destroyed or its object is deactivated.</summary>
public static class MCFuncExt
{
    /// <summary>Calls the action after a delay in seconds (game time).</summary>
    public static Routine Wait(this Component component, Action? action, float delay) => component.Run(TimedTaskUtils.Wait(delay, action));

    public static Routine WaitRealtime(this Component component, Action? action, float delay) => component.Run(TimedTaskUtils.Wait_Realtime(delay, action));

    /// <summary>Calls the action after a number of frames, or immediately if <paramref name="frames"/> is 0.</summary>
    public static Routine WaitFrames(this Component component, Action? action, long frames) => component.Run(TimedTaskUtils.Delay(After.Frame, frames, action));
}
