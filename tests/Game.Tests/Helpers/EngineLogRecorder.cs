using System.Collections.Concurrent;

namespace Mirevale.Tests.Helpers;

/// <summary>Records everything the engine logs while it exists.</summary>
sealed class EngineLogRecorder : IDisposable
{
    readonly Action<Engine.LogLevel, string> _previousSink = EngineLog.Sink;

    public readonly ConcurrentQueue<string> Infos = [];
    public readonly ConcurrentQueue<string> Errors = [];

    public EngineLogRecorder() => EngineLog.Sink = (level, text) => (level == Engine.LogLevel.Error ? Errors : Infos).Enqueue(text);

    public void Dispose() => EngineLog.Sink = _previousSink;
}
