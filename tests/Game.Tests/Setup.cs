using System.Globalization;
using System.Runtime.CompilerServices;
using Mirevale.Core.Startup;

// The game's statics belong to one main thread.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Mirevale.Tests;

static class Setup
{
    /// <summary>Lets tests of plain classes log and read packaged files; tests that need scenes begin the loop themselves.</summary>
    [ModuleInitializer]
    internal static void Run()
    {
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;   // tables expect "0.5" on every machine
        UseContent();
        Assets.KeepsEverything = true;
        MarkedMember.IncludeAssembly(typeof(Game).Assembly);
        MarkedMember.IncludeAssembly(typeof(Setup).Assembly);   // has the examples of ARCHITECTURE.md
        Play.Game = BootstrapManager.OnBeforeSceneLoad;
        Loop.Begin();
    }

    /// <summary>What is packaged, and small levels that only tests play.</summary>
    internal static void UseContent()
    {
        Assets.Root = Path.Combine(Folder(), "../../content");
        Assets.Extra = Path.Combine(Folder(), "Levels");
    }

    static string Folder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
