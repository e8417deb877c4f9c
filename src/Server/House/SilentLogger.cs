namespace Mirevale.Server.House;

/// <summary>What is wrong with things that players send is answered to them, and would only fill the host's window.</summary>
sealed class SilentLogger : ISharedLogger
{
    public void Info(object? msg)
    {
    }

    public void Error(object? msg)
    {
    }
}
