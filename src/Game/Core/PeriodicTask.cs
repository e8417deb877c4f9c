namespace Mirevale.Core;

/// <summary>Work that has its turn again and again, with so many real seconds between. One that fails stops none of the others, and is logged only now and then.</summary>
sealed class PeriodicTask(double interval, ILog log, params Action[] actions)
{
    const double ErrorLogInterval = 5;

    readonly double[] _nextErrors = new double[actions.Length];

    /// <summary>Its turn comes at this moment. Turns that were missed are not made up for.</summary>
    public double NextRunTime;

    public void Tick()
    {
        if (Clock.RealNow < NextRunTime)
            return;
        NextRunTime = Clock.RealNow + interval;
        for (int i = 0; i < actions.Length; i++)
            try
            {
                actions[i]();
            }
            catch (Exception e)
            {
                LogError(e, ref _nextErrors[i]);
            }
    }

    void LogError(Exception e, ref double nextError)
    {
        if (Clock.RealNow < nextError)
            return;
        nextError = Clock.RealNow + ErrorLogInterval;
        log.Error(e);
    }
}
