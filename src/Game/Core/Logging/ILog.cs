namespace Mirevale.Core.Logging;

public interface ILog
{
    void Debug(object? msg);

    /// <summary>Only creates the message if it is going to be logged.</summary>
    void DebugOptimized(Func<object?>? messageFactory);

    void Info(object? msg);

    void Warning(object? msg);

    void Error(object? msg);

    /// <summary>Ignores messages below this level.</summary>
    void SetLevel(LogLevel filter);
}
