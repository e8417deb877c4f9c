namespace Engine.Tests.Content;

/// <summary>A content folder for one test, and the error lines that it causes.</summary>
sealed class ContentFolder : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName, _before = Assets.Root;
    readonly Action<LogLevel, string> _sink = EngineLog.Sink;

    public readonly List<string> Errors = [];

    public ContentFolder(params (string Path, string Text)[] files)
    {
        foreach ((string path, string text) in files)
        {
            string full = Path.Combine(_folder, "content", path);
            Directory.CreateDirectory(Path.GetDirectoryName(full)!);
            File.WriteAllText(full, text);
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
        Assets.Root = _before;
        EngineLog.Sink = _sink;
        Directory.Delete(_folder, recursive: true);
    }
}
