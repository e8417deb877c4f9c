namespace Mirevale.Unused.Timers;

/// <summary>Calls functions every frame, step or period, before the hooks of all others, until their name is used to stop them. A component has hooks and routines instead.</summary>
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

    /// <summary>The newest of that name.</summary>
    public static void StopTimer(string funcName) => Stop<FuncTimer>(funcName, most: 1);

    public static void StopAllTimers(string funcName) => Stop<FuncTimer>(funcName);

    /// <summary>The newest of that name.</summary>
    public static void StopTick(string funcName) => Stop<FuncTick>(funcName, most: 1);

    public static void StopAllTick(string funcName) => Stop<FuncTick>(funcName);

    /// <summary>Without calling it back.</summary>
    public static void StopTimer(FuncTimer func) => Remove(func);

    /// <summary>Without calling it back.</summary>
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

    static void Stop<T>(string funcName, int most = int.MaxValue) where T : NamedFunc
    {
        foreach (T func in inst?._funcs.OfType<T>().Where(func => func.FuncName == funcName).Reverse().Take(most).ToList() ?? [])
            func.Stop(removeSelf: true);
    }

    /// <summary>Functions may start and stop each other meanwhile.</summary>
    void Run(FuncUpdateType type)
    {
        for (int i = 0; i < _funcs.Count; i++)
            _funcs[i].Run(type);
    }
}
