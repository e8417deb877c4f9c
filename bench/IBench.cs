namespace Bench;

/// <summary>A scene to measure. The class's name is its name on the command line.</summary>
interface IBench
{
    /// <summary>What it may take, in words: printed above the results.</summary>
    string Budget { get; }

    void Run();
}
