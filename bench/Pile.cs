using Engine.Tests.Physics;

namespace Bench;

/// <summary>What bodies cost while they fall on each other, and when all sleep.</summary>
class Pile : IBench
{
    public string Budget => "falling 3 ms mean, 99 % below 6 ms, 5,000 bytes; asleep 0.1 ms, 100 bytes";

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
