using System.Runtime.CompilerServices;
using Engine;
using Mirevale.Core.Startup;

namespace Bench;

static class GameSetup
{
    public static readonly string RepositoryFolder = Path.Combine(Path.GetDirectoryName(GetSourcePath())!, ".."), ContentFolder = Path.Combine(RepositoryFolder, "content");

    /// <summary>Starts the game with the repository's content, without the index that builds create.</summary>
    public static Play StartGame(string? scene = null, bool developer = true) => StartGame(new() { Scene = scene, Seed = 0, DeveloperMode = developer });

    public static Play StartGame(StartOptions options) => PrepareAndStart(() => Play.Start(options));

    public static Play StartWithHost(IHost host, params string[] allowed) => PrepareAndStart(() => Play.Start(host, allowed));

    /// <summary>Starts the game on the server's date. On any other, the player would be signed out.</summary>
    public static Play StartOnline(string data) => StartGame(new StartOptions { DataFolder = data, DeveloperMode = true, Date = TimeProvider.System.GetUtcNow().UtcDateTime });

    static Play PrepareAndStart(Func<Play> start)
    {
        Assets.Root = ContentFolder;
        Play.Game = BootstrapManager.OnBeforeSceneLoad;
        return start();
    }

    static string GetSourcePath([CallerFilePath] string file = "") => file;
}
