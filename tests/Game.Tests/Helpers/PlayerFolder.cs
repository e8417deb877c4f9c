namespace Mirevale.Tests.Helpers;

/// <summary>A clean start with nothing saved. Make it inside the test method: the constructor of a test class runs in another context.</summary>
sealed class PlayerFolder : IDisposable
{
    readonly string _before = Files.Data, _own = Directory.CreateTempSubdirectory("mirevale").FullName;

    public PlayerFolder()
    {
        Files.Data = _own;
        Loop.Begin();
    }

    public void Dispose()
    {
        Files.Flush();
        Directory.Delete(_own, recursive: true);
        Files.Data = _before;
    }
}
