namespace Mirevale.Core.Logging;

public enum LogLevel
{
    All = 0,
    Debug = 1,
    Info = 2,
    Warning = 3,
    Error = 4,
    None = 5,
}
