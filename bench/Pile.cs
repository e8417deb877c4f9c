using Engine.Tests.Physics;

namespace Bench;

/// <summary>What bodies cost while they fall on each other, and when all sleep.</summary>
class Pile : IBench
{
    public void Run()
    {
        Pit.Begin();
        for (int i = 0; i < 600; i++)
            Pit.Step();
        Measure.PrintBest("step of 10 figures and 300 boxes, falling", runs: 10, turns: 200, Pit.Begin, Pit.Step);
        Pit.StepUntilAsleep();
        Measure.Print("the same, asleep", 100, Pit.Step);
    }
}
