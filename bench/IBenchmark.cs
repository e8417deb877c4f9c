namespace Bench;

/// <summary>A benchmark that can be started from the command line.</summary>
interface IBenchmark
{
    /// <summary>The limits for time and memory, as text. Printed above the results.</summary>
    string Budget { get; }

    void Run();

    /// <summary>Returns the name for the command line, e.g. "swimmers" for <see cref="SwimmersBenchmark"/>.</summary>
    static string GetName(Type type) => type.Name[..^"Benchmark".Length].ToLowerInvariant();
}
