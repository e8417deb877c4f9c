namespace Mirevale.Core.Logging;

public interface ILog
{
    void Debug(object? msg);

    /// <summary>Builds the message only if it will be written.</summary>
    void DebugOptimized(Func<object?>? messageFactory);

    void Info(object? msg);

    void Warning(object? msg);

    void Error(object? msg);

    /// <summary>Messages below this level are dropped.</summary>
    void SetLevel(LogLevel filter);
}
