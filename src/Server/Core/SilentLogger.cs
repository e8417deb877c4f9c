namespace Mirevale.Server.Core;

/// <summary>Discards errors about invalid data from players. They are reported in the response and would only clutter the host's console.</summary>
sealed class SilentLogger : ISharedLogger
{
    public void Info(object? msg)
    {
    }

    public void Error(object? msg)
    {
    }
}
