using Engine;
using Engine.Tests.Physics;

namespace Bench;

/// <summary>The first steps of a fresh process, after the warm-up that the loading picture hides.</summary>
class Cold : IBench
{
    public string Budget => "2 ms mean";

    public void Run()
    {
        PhysicsWarmUp.Run();
        Pit.Begin();
        Measure.Print("step of 10 figures and 300 boxes, the first ones", 50, Pit.Step);
        Measure.PrintBest("the same, warm", runs: 20, turns: 50, Pit.Begin, Pit.Step);
    }
}
