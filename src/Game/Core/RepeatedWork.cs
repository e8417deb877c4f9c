namespace Mirevale.Core;

/// <summary>Work that is done again and again. A failure stops nobody else, and fills no log.</summary>
sealed class RepeatedWork(Action work, ILog log)
{
    const double SecondsBetweenErrors = 5;

    double _nextError;

    public void Do()
    {
        try
        {
            work();
        }
        catch (Exception e)
        {
            if (Clock.RealNow < _nextError)
                return;
            _nextError = Clock.RealNow + SecondsBetweenErrors;
            log.Error(e);
        }
    }
}
