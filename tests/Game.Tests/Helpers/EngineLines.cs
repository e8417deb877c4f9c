namespace Mirevale.Tests.Helpers;

/// <summary>Collects what reaches the engine's log while it lives.</summary>
sealed class EngineLines : IDisposable
{
    readonly Action<Engine.LogLevel, string> _sinkBefore = EngineLog.Sink;

    public readonly List<string> Infos = [];
    public readonly List<string> Errors = [];

    public EngineLines() => EngineLog.Sink = (level, text) => (level == Engine.LogLevel.Error ? Errors : Infos).Add(text);

    public void Dispose() => EngineLog.Sink = _sinkBefore;
}
