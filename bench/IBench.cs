namespace Bench;

/// <summary>A scene to measure. The class's name is its name on the command line.</summary>
interface IBench
{
    void Run();
}
