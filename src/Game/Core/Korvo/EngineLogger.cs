namespace Korvo.Core;

/// <summary>A prefix logger without levels.</summary>
public class EngineLogger(string prefix) : ILog
{
    public void Info(object? obj) => EngineLog.Info($"[{prefix}] {obj}");

    public void Error(object? obj) => EngineLog.Error($"[{prefix}] {obj}");
}
