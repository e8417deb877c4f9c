namespace Mirevale.Tests;

/// <summary>A clean start with nothing saved. Make it inside the test method: the constructor of a test class runs in another context.</summary>
sealed class PlayerFolder : IDisposable
{
    readonly string _before = Files.Data;

    public PlayerFolder()
    {
        Files.Data = Directory.CreateTempSubdirectory("mirevale").FullName;
        Loop.Begin();
    }

    public void Dispose()
    {
        Files.Finish();
        Directory.Delete(Files.Data, recursive: true);
        Files.Data = _before;
    }
}
