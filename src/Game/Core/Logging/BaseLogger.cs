using System.Runtime.CompilerServices;

namespace Mirevale.Core.Logging;

/// <summary>Filters messages by level. Derived classes write them.</summary>
public abstract class BaseLogger : ILog
{
    LogLevel _level = LogLevel.None;

    public void Debug(object? msg) => LogWithFilter(msg, LogLevel.Debug);

    public void DebugOptimized(Func<object?>? messageFactory)
    {
        if (CanLog(LogLevel.Debug))
            Log(messageFactory?.Invoke(), LogLevel.Debug);
    }

    public void Info(object? msg) => LogWithFilter(msg, LogLevel.Info);

    public void Warning(object? msg) => LogWithFilter(msg, LogLevel.Warning);

    public void Error(object? msg) => LogWithFilter(msg, LogLevel.Error);

    /// <summary>Logs the name and location of the calling method.</summary>
    public void Method([CallerMemberName] string callerName = "", [CallerFilePath] string callerFile = "", [CallerLineNumber] int callerLine = 0) =>
        Info($"{callerName} ({callerFile}:{callerLine})");

    public void SetLevel(LogLevel filter) => _level = filter;

    public bool CanLog(LogLevel level) => level >= _level;

    public void LogWithFilter(object? msg, LogLevel level)
    {
        if (CanLog(level))
            Log(msg, level);
    }

    protected abstract void Log(object? msg, LogLevel level);
}
