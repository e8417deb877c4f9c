namespace Mirevale.Unused.Timers;

/// <summary>Calls a function at regular intervals. Calls missed during a long frame are made up for in the next few frames.</summary>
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

    public bool isFixed;   // whether to count physics steps instead of frames

    /// <summary>Sets a condition for stopping the timer. It's checked either every frame or only after each call.</summary>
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
        if (!_checkDestroyOnlyOnTimerTick && ShouldStop())
        {
            Stop(removeSelf: true);
            return;
        }
        _timer -= seconds;
        if (_timer > 0)
            return;
        _callback?.Invoke();
        if (_checkDestroyOnlyOnTimerTick && ShouldStop())
            Stop(removeSelf: true);
        else
            _timer += _period;
    }

    bool ShouldStop() => _destroyCheck?.Invoke() == true;
}
