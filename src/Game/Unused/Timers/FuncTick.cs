namespace Mirevale.Unused.Timers;

/// <summary>Runs once a frame or fixed step, until its check says that it is over.</summary>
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
