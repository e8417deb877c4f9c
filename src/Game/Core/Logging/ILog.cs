namespace Mirevale.Core.Logging;

public interface ILog
{
    void Debug(object? msg);

    /// <summary>Logs a debug message. The message is only created if the logger's level includes debug messages.</summary>
    void DebugOptimized(Func<object?>? messageFactory);

    void Info(object? msg);

    void Warning(object? msg);

    void Error(object? msg);

    /// <summary>Sets the lowest level to log.</summary>
    void SetLevel(LogLevel filter);
}
