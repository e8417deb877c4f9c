namespace Mirevale.Core;

/// <summary>Runs actions at regular intervals, given in seconds (real time). If one fails, the others still run.</summary>
sealed class PeriodicTask(double interval, ILog log, params Action[] actions)
{
    const double ErrorLogInterval = 5;   // seconds, real time

    readonly double[] _nextErrorTimes = new double[actions.Length];

    public double NextRunTime;   // seconds, real time; missed runs are skipped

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
                LogError(e, ref _nextErrorTimes[i]);
            }
    }

    void LogError(Exception e, ref double nextErrorTime)
    {
        if (Clock.RealNow < nextErrorTime)
            return;
        nextErrorTime = Clock.RealNow + ErrorLogInterval;
        log.Error(e);
    }
}
