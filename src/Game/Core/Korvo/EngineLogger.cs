namespace Korvo.Core;

/// <summary>Logs for the ad layer, without levels. The game's own classes have <see cref="Mirevale.Core.Logging.EngineLogger"/>.</summary>
public class EngineLogger(string prefix) : ILog
{
    public void Info(object? obj) => EngineLog.Info($"[{prefix}] {obj}");

    public void Error(object? obj) => EngineLog.Error($"[{prefix}] {obj}");
}
