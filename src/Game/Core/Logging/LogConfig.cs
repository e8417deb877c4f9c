namespace Mirevale.Core.Logging;

/// <summary>One profile of levels, used by the game configuration of the same name.</summary>
public class LogConfig
{
    public LogLevel DefaultLevel;
    public Dictionary<string, LogLevel> Loggers = [];
}
