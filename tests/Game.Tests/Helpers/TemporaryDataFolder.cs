namespace Mirevale.Tests.Helpers;

/// <summary>An empty data folder, as for a new player. Must be created in the test itself, because xunit replaces the thread's synchronisation context after the constructor.</summary>
sealed class TemporaryDataFolder : IDisposable
{
    readonly string _previous = Files.Data, _folder = Directory.CreateTempSubdirectory("mirevale").FullName;

    public TemporaryDataFolder()
    {
        Files.Data = _folder;
        Loop.Begin();
    }

    public void Dispose()
    {
        Files.Flush();
        Directory.Delete(_folder, recursive: true);
        Files.Data = _previous;
    }
}
