namespace Mirevale.Core.Logging;

/// <summary>Forwards the shared library's messages to the engine's log.</summary>
public class SharedLoggerEngine : ISharedLogger
{
    public void Info(object? msg) => EngineLog.Info($"{msg}");

    public void Error(object? msg) => EngineLog.Error($"{msg}");

    [AtStart]
    static void Begin() => Log.Logger = new SharedLoggerEngine();
}
