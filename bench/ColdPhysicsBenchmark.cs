using Engine;
using Engine.Tests.Physics;

namespace Bench;

/// <summary>Measures the first physics steps in a new process, after the warm-up hidden by the loading screen.</summary>
class ColdPhysicsBenchmark : IBenchmark
{
    public string Budget => "2 ms mean";

    public void Run()
    {
        PhysicsWarmUp.Run();
        Pit.Begin();
        Measurement.Print("step of 10 figures and 300 boxes, the first ones", 50, Pit.Step);
        Measurement.PrintBest("the same, warm", runs: 20, count: 50, Pit.Begin, Pit.Step);
    }
}
