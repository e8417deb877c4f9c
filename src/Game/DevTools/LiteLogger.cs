namespace Mirevale.DevTools;

/// <summary>Writes lines for developers past the log, which a scripted play reads for errors.</summary>
public static class LiteLogger
{
    public static void LogError(string message) => Console.Error.WriteLine(message);
}
