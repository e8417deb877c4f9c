namespace Mirevale.Server.Core;

/// <summary>Ignores errors in what players send: they are reported in the response and would only clutter the host's console.</summary>
sealed class SilentLogger : ISharedLogger
{
    public void Info(object? msg)
    {
    }

    public void Error(object? msg)
    {
    }
}
