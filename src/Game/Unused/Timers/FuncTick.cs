namespace Mirevale.Unused.Timers;

/// <summary>Calls a function every frame or physics step until a condition is met.</summary>
public class FuncTick : NamedFunc
{
    readonly FuncUpdateType _updateType;
    readonly Action _action;
    readonly Func<bool>? _destroyCheckFunc;

    internal FuncTick(string funcName, FuncUpdateType updateType, Action action, Func<bool>? destroyCheckFunc, Action? onStopCallback) : base(funcName)
    {
        (_updateType, _action, _destroyCheckFunc) = (updateType, action, destroyCheckFunc);
        OnStopCallback = onStopCallback;
    }

    internal override void Run(FuncUpdateType type)
    {
        if (type != _updateType)
            return;
        _action();
        if (_destroyCheckFunc?.Invoke() == true)
            Stop(removeSelf: true);
    }
}
