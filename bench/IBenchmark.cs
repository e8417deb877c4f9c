namespace Bench;

/// <summary>A benchmark that can be started from the command line.</summary>
interface IBenchmark
{
    /// <summary>The limits for time and memory, as text. Printed above the results.</summary>
    string Budget { get; }

    void Run();
}
