using System.Globalization;
using System.Runtime.CompilerServices;
using Mirevale.Core.Startup;

// The game's static state belongs to a single main thread.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Mirevale.Tests;

static class Setup
{
    /// <summary>Prepares logging and content for tests of simple classes. Tests that need scenes start the game loop themselves.</summary>
    [ModuleInitializer]
    internal static void Run()
    {
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;   // makes numbers look the same on every machine
        UseContent();
        Assets.KeepsEverything = true;
        MarkedMember.IncludeAssembly(typeof(Game).Assembly);
        MarkedMember.IncludeAssembly(typeof(Setup).Assembly);   // includes the examples in ARCHITECTURE.md
        Play.Game = BootstrapManager.OnBeforeSceneLoad;
        Loop.Begin();
    }

    /// <summary>Uses the game's own content, and small levels that only exist for tests.</summary>
    internal static void UseContent()
    {
        Assets.Root = Path.Combine(GetFolder(), "../../content");
        Assets.Extra = Path.Combine(GetFolder(), "Levels");
    }

    static string GetFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
