using System.Numerics;
using Engine;
using Korvo.Ropes;
using Mirevale.Stick.Core.Ragdoll;

namespace Bench;

/// <summary>Compares twenty ropes with the same scene without them, then measures figures whose hands search for something to grab.</summary>
class RopesBenchmark : IBenchmark
{
    const int RopeCount = 20, FigureCount = 10, FrameCount = 600;

    public string Budget => "20 ropes add 0.4 ms per frame in motion and 0.05 ms at rest; 0.05 ms per step for the hands of ten figures; 0 bytes";

    public void Run()
    {
        using Play play = SandboxScene.Open();
        play.Wait(2);
        for (int round = 1; round <= 2; round++)   // the first round is a warm-up
        {
            Print("frame without ropes");
            VerletRope[] ropes = [.. Enumerable.Range(0, RopeCount).Select(static i => AddRope(new(i - 10, 12)))];
            play.Wait(20);
            Print("frame with 20 ropes at rest");
            float phase = 0;
            Measurement.Print("frame with 20 ropes in motion", FrameCount, static () => Loop.Frame(1 / 60.0), () =>
            {
                phase += 0.1f;
                foreach (VerletRope rope in ropes)
                    rope.Anchors[0].T.LocalPosition = new(MathF.Sin(phase), 0);
            });
            SPController[] figures = [.. Enumerable.Range(0, FigureCount).Select(static i => SandboxScene.AddEnemy(new(2 * i - 10, 30)).controller.physicsController)];
            Measurement.Print("step for the hands of ten figures", FrameCount, () => Array.ForEach(figures, static figure => figure.StepGrab()));
            Array.ForEach(figures, static figure => figure.Controller.Object.Destroy());
            Array.ForEach(ropes, static rope => rope.Object.Destroy());
            play.Wait(1);
        }
    }

    static VerletRope AddRope(Vector2 position)
    {
        var rope = Assets.Get<Template>("Prefabs/LevelObjects/HangingRope")!.Create<VerletRope>();
        rope.Object.Position = position;
        return rope;
    }

    static void Print(string label) => Measurement.Print(label, FrameCount, static () => Loop.Frame(1 / 60.0));
}
