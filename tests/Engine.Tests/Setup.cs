using System.Globalization;
using System.Runtime.CompilerServices;

// Tests share the engine's static state, so they can't run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Engine.Tests;

static class Setup
{
    /// <summary>Formats numbers the same on every machine, e.g. "0.5" instead of "0,5".</summary>
    [ModuleInitializer]
    internal static void Run() => CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
