namespace Mirevale.Core;

/// <summary>Work that has its turn again and again, with so many real seconds between. One that fails stops none of the others, and is logged only now and then.</summary>
sealed class PeriodicWork(double interval, ILog log, params Action[] works)
{
    const double SecondsBetweenErrors = 5;

    readonly double[] _nextErrors = new double[works.Length];

    /// <summary>Its turn comes at this moment. Turns that were missed are not made up for.</summary>
    public double Next;

    public void Tick()
    {
        if (Clock.RealNow < Next)
            return;
        Next = Clock.RealNow + interval;
        for (int i = 0; i < works.Length; i++)
            try
            {
                works[i]();
            }
            catch (Exception e)
            {
                Report(e, ref _nextErrors[i]);
            }
    }

    void Report(Exception e, ref double nextError)
    {
        if (Clock.RealNow < nextError)
            return;
        nextError = Clock.RealNow + SecondsBetweenErrors;
        log.Error(e);
    }
}
