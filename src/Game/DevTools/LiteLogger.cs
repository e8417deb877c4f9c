namespace Mirevale.DevTools;

/// <summary>Writes to the console instead of the log, which automated tests search for errors.</summary>
public static class LiteLogger
{
    public static void LogError(string message) => Console.Error.WriteLine(message);
}
