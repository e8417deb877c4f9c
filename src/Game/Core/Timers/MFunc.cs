namespace Mirevale.Core.Timers;

/// <summary>Delayed calls that outlive their caller, and a register of functions to be called every frame or period by whoever drives it.</summary>
public class MFunc : Singleton<MFunc>
{
    readonly FuncList<FuncTimer> _timerFunctions = new();
    readonly FuncList<FuncTick> _tickFunctions = new();

    public static void Wait(Action? action, float delay, bool unscaledDeltaTime) =>
        inst?.Run(unscaledDeltaTime ? TimedTaskUtils.Wait_Realtime(delay, action) : TimedTaskUtils.Wait(delay, action));

    public static void Wait(Action? action, long ticks) => inst?.Run(TimedTaskUtils.WaitTicks(ticks, action));

    public static void Wait<T>(Action<T>? action, T item, float delay, bool unscaledDeltaTime) =>
        Wait(() => action?.Invoke(item), delay, unscaledDeltaTime);

    public static FuncTick StartTick(string funcName, FuncUpdateType updateType, Action action, Func<bool>? destroyCheckFunc = null, Action? onStopCallback = null)
    {
        var tick = new FuncTick(funcName, updateType, action, destroyCheckFunc, onStopCallback);
        inst?._tickFunctions.Add(tick);
        return tick;
    }

    public static FuncTimer StartTimer(string funcName, float period, bool isUnscaledTime, Action? action)
    {
        var timer = new FuncTimer(funcName, period, isUnscaledTime, action);
        inst?._timerFunctions.Add(timer);
        return timer;
    }

    /// <summary>The newest of that name.</summary>
    public static void StopTimer(string funcName) => inst?._timerFunctions.Stop(funcName, most: 1);

    public static void StopAllTimers(string funcName) => inst?._timerFunctions.Stop(funcName);

    /// <summary>Without calling it back.</summary>
    public static void StopTimer(FuncTimer func) => inst?._timerFunctions.Remove(func);

    /// <summary>The newest of that name.</summary>
    public static void StopTick(string funcName) => inst?._tickFunctions.Stop(funcName, most: 1);

    public static void StopAllTick(string funcName) => inst?._tickFunctions.Stop(funcName);

    /// <summary>Without calling it back.</summary>
    public static void StopTick(FuncTick func) => inst?._tickFunctions.Remove(func);

    public void RunPreFrame() => RunTicks(FuncUpdateType.PRE_UPDATE);

    public void RunFrame()
    {
        _timerFunctions.Run(static timer => timer.StepFrame());
        RunTicks(FuncUpdateType.UPDATE);
    }

    public void RunLateFrame() => RunTicks(FuncUpdateType.LATE_UPDATE);

    public void RunFixedStep()
    {
        _timerFunctions.Run(static timer => timer.StepFixed());
        RunTicks(FuncUpdateType.FIXED_UPDATE);
    }

    void RunTicks(FuncUpdateType type) => _tickFunctions.Run(tick => tick.Run(type));
}
