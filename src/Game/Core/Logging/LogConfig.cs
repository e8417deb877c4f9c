namespace Mirevale.Core.Logging;

/// <summary>The log levels used with a particular game configuration.</summary>
public class LogConfig
{
    public LogLevel DefaultLevel;
    public Dictionary<string, LogLevel> Loggers = [];   // by logger name
}
