using System.Runtime.CompilerServices;
using Engine;
using Mirevale.Core.Startup;

namespace Bench;

static class Repository
{
    public static readonly string Root = Path.Combine(Path.GetDirectoryName(Here())!, ".."), Content = Path.Combine(Root, "content");

    /// <summary>Starts the whole game with the content as it is written, without the build's index.</summary>
    public static Play StartGame(string? scene = null, bool developer = true) => StartGame(new() { Scene = scene, Seed = 0, DeveloperMode = developer });

    public static Play StartGame(StartOptions options) => Prepare(() => Play.Start(options));

    public static Play StartIn(IHost host, params string[] allowed) => Prepare(() => Play.Start(host, allowed));

    /// <summary>With a server, on whose day it begins: the player would be signed out on another.</summary>
    public static Play StartOnline(string data) => StartGame(new StartOptions { Data = data, DeveloperMode = true, Date = TimeProvider.System.GetUtcNow().UtcDateTime });

    static Play Prepare(Func<Play> start)
    {
        Assets.Root = Content;
        Play.Game = BootstrapManager.OnBeforeSceneLoad;
        return start();
    }

    static string Here([CallerFilePath] string file = "") => file;
}
