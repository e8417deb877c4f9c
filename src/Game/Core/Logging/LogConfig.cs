namespace Mirevale.Core.Logging;

/// <summary>The log levels for the game configuration of the same name.</summary>
public class LogConfig
{
    public LogLevel DefaultLevel;
    public Dictionary<string, LogLevel> Loggers = [];
}
