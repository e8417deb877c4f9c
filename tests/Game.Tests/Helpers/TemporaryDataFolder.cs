namespace Mirevale.Tests.Helpers;

/// <summary>An empty data folder, as for a new player. Also starts the game loop.</summary>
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
