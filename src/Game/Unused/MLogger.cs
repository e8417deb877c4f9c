namespace Mirevale.Unused;

/// <summary>A simple logger that adds a prefix to each message.</summary>
public class MLogger(string prefix, Color? prefixColor = null)
{
    readonly string _prefix = prefixColor is { } color ? $"[{prefix}] ".Color(color) : $"[{prefix}] ";

    public void Log(object? obj) => EngineLog.Info($"{_prefix}{obj}");

    public void LogError(object? obj) => EngineLog.Error($"{_prefix}{obj}");
}
