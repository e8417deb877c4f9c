using System.Runtime.CompilerServices;
using Engine;
using Mirevale.Core.Startup;

namespace Bench;

static class Repository
{
    public static readonly string Root = Path.Combine(Path.GetDirectoryName(Here())!, ".."), Content = Path.Combine(Root, "content");

    /// <summary>Starts the whole game with the content as it is written, without the build's index.</summary>
    public static Play StartGame(string? scene = null, bool developer = true) => StartGame(new() { Scene = scene, Seed = 0, Developer = developer });

    public static Play StartGame(StartOptions options)
    {
        Assets.Root = Content;
        Play.Game = BootstrapManager.OnBeforeSceneLoad;
        return Play.Start(options);
    }

    static string Here([CallerFilePath] string file = "") => file;
}
