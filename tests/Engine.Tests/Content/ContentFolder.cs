namespace Engine.Tests.Content;

/// <summary>A temporary content folder for a single test. Collects all errors logged while it exists.</summary>
sealed class ContentFolder : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName, _previousRoot = Assets.Root;
    readonly Action<LogLevel, string> _previousSink = EngineLog.Sink;

    public readonly List<string> Errors = [];

    public ContentFolder(params (string Path, string Text)[] files)
    {
        foreach ((string path, string text) in files)
        {
            string fullPath = Path.Combine(_folder, "content", path);
            Directory.CreateDirectory(Path.GetDirectoryName(fullPath)!);
            File.WriteAllText(fullPath, text);
        }
        Loop.Begin();
        Assets.Root = Path.Combine(_folder, "content");
        EngineLog.Sink = (level, text) =>
        {
            if (level == LogLevel.Error)
                Errors.Add(text);
        };
    }

    public void Dispose()
    {
        Assets.Root = _previousRoot;
        EngineLog.Sink = _previousSink;
        Directory.Delete(_folder, recursive: true);
    }
}
