namespace Mirevale.DevTools;

/// <summary>Writes to the standard error stream instead of the log, which automated tests check for errors.</summary>
public static class LiteLogger
{
    public static void LogError(string message) => Console.Error.WriteLine(message);
}
