namespace Korvo.Core;

/// <summary>A minimal logger for the ads code. The rest of the game uses <see cref="Mirevale.Core.Logging.EngineLogger"/>.</summary>
public class EngineLogger(string prefix) : ILog
{
    public void Info(object? obj) => EngineLog.Info($"[{prefix}] {obj}");

    public void Error(object? obj) => EngineLog.Error($"[{prefix}] {obj}");
}
