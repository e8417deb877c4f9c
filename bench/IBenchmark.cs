namespace Bench;

/// <summary>A benchmark that can be started from the command line.</summary>
interface IBenchmark
{
    /// <summary>The time and memory that the results should stay within, in words. Printed above them.</summary>
    string Budget { get; }

    void Run();
}
