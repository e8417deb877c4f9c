using Engine;
using Engine.Tests.Physics;

namespace Bench;

/// <summary>Measures the first physics steps in a new process, after the warm-up hidden by the loading screen.</summary>
class ColdPhysicsBenchmark : IBenchmark
{
    public string Budget => "mean 2 ms";

    public void Run()
    {
        PhysicsWarmUp.Run();
        Pit.Begin();
        Measurement.Print("first steps with 10 figures and 300 boxes", 50, Pit.Step);
        Measurement.PrintBest("the same steps after a warm-up", runs: 20, count: 50, Pit.Begin, Pit.Step);
    }
}
