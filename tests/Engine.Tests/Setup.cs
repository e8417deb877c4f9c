using System.Globalization;
using System.Runtime.CompilerServices;

// One loop for all: tests run one after another.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Engine.Tests;

static class Setup
{
    /// <summary>Tables expect "0.5" on every machine.</summary>
    [ModuleInitializer]
    internal static void Run() => CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
