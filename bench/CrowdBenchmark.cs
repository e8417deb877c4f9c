using Engine;
using Mirevale.DevTools.Sandbox;

namespace Bench;

/// <summary>Measures a hundred enemies standing off screen while the player walks somewhere else.</summary>
class CrowdBenchmark : IBenchmark
{
    const int EnemyCount = 100, FrameCount = 600,
        Depth = 300;   // metres below the player

    public string Budget => "the crowd adds 0.3 ms per frame";

    public void Run()
    {
        using Play play = SandboxScene.Open();
        FigureSandbox.Walk(FigureSandbox.Figure, enable: true);
        SceneObject crowd = Scenes.Active.Add(new SceneObject("crowd", position: new(0, -Depth), layer: "ground") { new Collider(Shape.Box(3 * EnemyCount, 2, new(0, -1))) });
        for (int i = 0; i < EnemyCount; i++)
            SandboxScene.AddEnemy(new(2 * i - EnemyCount, FigureSandbox.HipHeight), crowd);
        play.Wait(5);
        Print("frame with the crowd");
        crowd.Destroy();
        Print("frame without the crowd");
    }

    static void Print(string label) => Measurement.Print(label, FrameCount, static () => Loop.Frame(Clock.Step));
}
