using System.Collections.Concurrent;

namespace Mirevale.Tests.Helpers;

/// <summary>Collects what reaches the engine's log while it lives.</summary>
sealed class EngineLines : IDisposable
{
    readonly Action<Engine.LogLevel, string> _sinkBefore = EngineLog.Sink;

    public readonly ConcurrentQueue<string> Infos = [];
    public readonly ConcurrentQueue<string> Errors = [];

    public EngineLines() => EngineLog.Sink = (level, text) => (level == Engine.LogLevel.Error ? Errors : Infos).Enqueue(text);

    public void Dispose() => EngineLog.Sink = _sinkBefore;
}
