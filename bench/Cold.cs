using Engine;

namespace Bench;

/// <summary>The first steps of a fresh process, after the warm-up that the loading picture hides. Run it alone.</summary>
class Cold : IBench
{
    public void Run()
    {
        WarmUp.Run();
        Pile.Build();
        Measure.Print("step of 10 figures and 300 boxes, the first ones", 50, () => Pile.Step(1));
        Measure.PrintBest("the same, warm", runs: 20, turns: 50, Pile.Build, () => Pile.Step(1));
    }
}
