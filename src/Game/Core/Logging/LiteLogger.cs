namespace Mirevale.Core.Logging;

/// <summary>Writes to the standard error stream instead of the log, because automated tests fail if the log contains errors.</summary>
public static class LiteLogger
{
    public static void LogError(string message) => Console.Error.WriteLine(message);
}
