using System.Globalization;
using System.Runtime.CompilerServices;
using Mirevale.Core.Startup;

// Tests can't run in parallel, because the game's static state belongs to a single thread.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Mirevale.Tests;

static class Setup
{
    /// <summary>Prepares logging and content, which is enough for simple classes. Tests that need scenes start the game loop themselves.</summary>
    [ModuleInitializer]
    internal static void Run()
    {
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;   // formats numbers the same on every machine
        UseContent();
        Assets.KeepsEverything = true;
        MarkedMember.IncludeAssembly(typeof(Game).Assembly);
        MarkedMember.IncludeAssembly(typeof(Setup).Assembly);   // for the examples in ARCHITECTURE.md
        Play.Game = BootstrapManager.OnBeforeSceneLoad;
        Loop.Begin();
    }

    /// <summary>Uses the game's content and a few small levels that only exist for tests.</summary>
    internal static void UseContent()
    {
        Assets.Root = Path.Combine(GetFolder(), "../../content");
        Assets.ExtraFolder = Path.Combine(GetFolder(), "Levels");
    }

    static string GetFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
