namespace Mirevale.Unused.Timers;

/// <summary>Calls back once a period. It keeps its phase: after a long frame it catches up over the next ones.</summary>
public class FuncTimer : NamedFunc
{
    readonly float _period;
    readonly Action? _callback;
    readonly bool _useUnscaledTime;
    float _timer;
    Func<bool>? _destroyCheck;
    bool _checkDestroyOnlyOnTimerTick;

    internal FuncTimer(string funcName, float period, bool isUnscaledTime, Action? action) : base(funcName)
    {
        _timer = _period = period;
        (_useUnscaledTime, _callback) = (isUnscaledTime, action);
    }

    /// <summary>Counts fixed steps instead of frames.</summary>
    public bool isFixed;

    /// <summary>It stops when the check is true, asked every time or only after a call.</summary>
    public FuncTimer SetDestroyFunc(Func<bool>? destroyCheck, bool checkDestroyOnlyOnTimerTick)
    {
        (_destroyCheck, _checkDestroyOnlyOnTimerTick) = (destroyCheck, checkDestroyOnlyOnTimerTick);
        return this;
    }

    public FuncTimer SetOnStop(Action? onStopCallback)
    {
        OnStopCallback = onStopCallback;
        return this;
    }

    internal override void Run(FuncUpdateType type)
    {
        if (type == (isFixed ? FuncUpdateType.FIXED_UPDATE : FuncUpdateType.UPDATE))
            Step(isFixed ? Clock.Step : _useUnscaledTime ? Clock.RealDelta : Clock.Delta);
    }

    void Step(float seconds)
    {
        if (!_checkDestroyOnlyOnTimerTick && IsOver())
        {
            Stop(removeSelf: true);
            return;
        }
        _timer -= seconds;
        if (_timer > 0)
            return;
        _callback?.Invoke();
        if (_checkDestroyOnlyOnTimerTick && IsOver())
            Stop(removeSelf: true);
        else
            _timer += _period;
    }

    bool IsOver() => _destroyCheck?.Invoke() == true;
}
