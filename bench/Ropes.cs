using System.Numerics;
using Engine;
using Korvo.Ropes;
using Mirevale.Stick.Core.Ragdoll;

namespace Bench;

/// <summary>Twenty ropes, beside the same scene without them, and hands that look for something to hold.</summary>
class Ropes : IBench
{
    const int Count = 20, Figures = 10, Frames = 600;

    public string Budget => "0.4 ms a frame in motion, 0.05 at rest; the hands of ten figures 0.05 ms a step; 0 bytes";

    public void Run()
    {
        using Play play = EmptyYard.Open();
        play.Wait(2);
        for (int round = 1; round <= 2; round++)   // the first one warms up
        {
            Print("a frame without ropes");
            VerletRope[] ropes = [.. Enumerable.Range(0, Count).Select(static i => Hang(new(i - 10, 12)))];
            play.Wait(20);
            Print("with 20 at rest");
            float way = 0;
            Measure.Print("with 20 in motion", Frames, static () => Loop.Frame(1 / 60.0), () =>
            {
                way += 0.1f;
                foreach (VerletRope rope in ropes)
                    rope.Anchors[0].T.LocalPosition = new(MathF.Sin(way), 0);
            });
            SPController[] figures = [.. Enumerable.Range(0, Figures).Select(static i => EmptyYard.AddEnemy(new(2 * i - 10, 30)).controller.physicsController)];
            Measure.Print("hands of ten figures, a step", Frames, () => Array.ForEach(figures, static figure => figure.StepGrab()));
            Array.ForEach(figures, static figure => figure.Controller.Object.Destroy());
            Array.ForEach(ropes, static rope => rope.Object.Destroy());
            play.Wait(1);
        }
    }

    static VerletRope Hang(Vector2 at)
    {
        var rope = Assets.Get<Template>("Prefabs/LevelObjects/HangingRope")!.Create<VerletRope>();
        rope.Object.Position = at;
        return rope;
    }

    static void Print(string what) => Measure.Print(what, Frames, static () => Loop.Frame(1 / 60.0));
}
