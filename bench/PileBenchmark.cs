using Engine.Tests.Physics;

namespace Bench;

/// <summary>Measures a pile of bodies, first falling and then asleep.</summary>
class PileBenchmark : IBenchmark
{
    public string Budget => "falling: mean 3 ms, 99th percentile 6 ms, 5,000 bytes; asleep: 0.1 ms, 100 bytes";

    public void Run()
    {
        Pit.Begin();
        for (int i = 0; i < 600; i++)
            Pit.Step();
        Measurement.PrintBest("step with 10 figures and 300 boxes, falling", runs: 10, count: 200, Pit.Begin, Pit.Step);
        Pit.StepUntilAsleep();
        Measurement.Print("step while they are asleep", 100, Pit.Step);
    }
}
