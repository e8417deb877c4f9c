using Engine;
using Mirevale.DevTools.Sandbox;

namespace Bench;

/// <summary>A hundred enemies who stand where nobody looks, while the player's figure moves elsewhere.</summary>
class Crowd : IBench
{
    const int Count = 100, Frames = 600, Depth = 300;

    public string Budget => "0.3 ms a frame more than without them";

    public void Run()
    {
        using Play play = EmptyYard.Open();
        FigureSandbox.Walk(FigureSandbox.Figure, enable: true);
        SceneObject crowd = Scenes.Active.Add(new SceneObject("crowd", at: new(0, -Depth), layer: "ground") { new Collider(Shape.Box(3 * Count, 2, new(0, -1))) });
        for (int i = 0; i < Count; i++)
            EmptyYard.AddEnemy(new(2 * i - Count, FigureSandbox.HipHeight), crowd);
        play.Wait(5);
        Print("a frame with all of them");
        crowd.Destroy();
        Print("without them");
    }

    static void Print(string what) => Measure.Print(what, Frames, static () => Loop.Frame(Clock.Step));
}
