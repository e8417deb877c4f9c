namespace Mirevale.Unused.Timers;

/// <summary>Calls functions every frame, every physics step or at intervals, until they're stopped. Components don't need this class, because they have their own update methods.</summary>
[Order(-1000)]
public class MFunc : Singleton<MFunc>
{
    readonly List<NamedFunc> _funcs = [];

    public static void Wait(Action? action, float delay, bool unscaledDeltaTime) =>
        TimedTaskUtils.StartOnInstance(unscaledDeltaTime ? TimedTaskUtils.Wait_Realtime(delay, action) : TimedTaskUtils.Wait(delay, action));

    public static void Wait(Action? action, long ticks) => TimedTaskManager.instance.RunAction(action, ticks);

    public static void Wait<T>(Action<T>? action, T item, float delay, bool unscaledDeltaTime) =>
        Wait(() => action?.Invoke(item), delay, unscaledDeltaTime);

    public static FuncTick StartTick(string funcName, FuncUpdateType updateType, Action action, Func<bool>? destroyCheckFunc = null, Action? onStopCallback = null) =>
        Start(new FuncTick(funcName, updateType, action, destroyCheckFunc, onStopCallback));

    public static FuncTimer StartTimer(string funcName, float period, bool isUnscaledTime, Action? action) =>
        Start(new FuncTimer(funcName, period, isUnscaledTime, action));

    /// <summary>Stops the newest timer with this name.</summary>
    public static void StopTimer(string funcName) => Stop<FuncTimer>(funcName, maxCount: 1);

    public static void StopAllTimers(string funcName) => Stop<FuncTimer>(funcName);

    /// <summary>Stops the newest function with this name.</summary>
    public static void StopTick(string funcName) => Stop<FuncTick>(funcName, maxCount: 1);

    public static void StopAllTick(string funcName) => Stop<FuncTick>(funcName);

    /// <summary>Stops a timer without calling its stop callback.</summary>
    public static void StopTimer(FuncTimer func) => Remove(func);

    /// <summary>Stops a function without calling its stop callback.</summary>
    public static void StopTick(FuncTick func) => Remove(func);

    public void RunPreFrame() => Run(FuncUpdateType.PRE_UPDATE);

    public void RunFrame() => Run(FuncUpdateType.UPDATE);

    public void RunLateFrame() => Run(FuncUpdateType.LATE_UPDATE);

    public void RunFixedStep() => Run(FuncUpdateType.FIXED_UPDATE);

    protected override void OnFrame()
    {
        RunPreFrame();
        RunFrame();
    }

    protected override void OnLateFrame() => RunLateFrame();

    protected override void OnFixedStep() => RunFixedStep();

    internal static void Remove(NamedFunc func) => inst?._funcs.Remove(func);

    static T Start<T>(T func) where T : NamedFunc
    {
        inst?._funcs.Add(func);
        return func;
    }

    static void Stop<T>(string funcName, int maxCount = int.MaxValue) where T : NamedFunc
    {
        foreach (T func in inst?._funcs.OfType<T>().Where(func => func.FuncName == funcName).Reverse().Take(maxCount).ToList() ?? [])
            func.Stop(removeSelf: true);
    }

    /// <summary>Calls all functions for this part of the frame. These functions may start or stop others during the loop.</summary>
    void Run(FuncUpdateType type)
    {
        for (int i = 0; i < _funcs.Count; i++)
            _funcs[i].Run(type);
    }
}
