using System.Numerics;
using Engine;
using Mirevale.DevTools.Sandbox;
using Mirevale.Stick.Built;
using Mirevale.Stick.Built.Descriptions;

namespace Bench;

/// <summary>Compares twenty running figures built from descriptions with twenty walking ragdolls.</summary>
class BuiltFiguresBenchmark : IBenchmark
{
    const int FigureCount = 20, StepCount = 150,
        Depth = 300;   // metres below the player

    SceneObject _ground = new();

    public string Budget => "built figures take at most 1.6 times as long as ragdolls";

    public void Run()
    {
        using Play play = SandboxScene.Open();
        for (int round = 0; round < 2; round++)   // the first round also compiles the code
        {
            Measurement.PrintBest("step with walking ragdolls", runs: 5, StepCount, () => Restart(AddRagdoll), Step);
            Measurement.PrintBest("step with running built figures", runs: 5, StepCount, () => Restart(AddBuiltFigure), Step);
        }
    }

    static void Step() => Loop.Frame(Clock.Step);

    void Restart(Action<Vector2> addFigure)
    {
        _ground.Destroy();
        _ground = Scenes.Active.Add(new SceneObject("place", position: new(0, -Depth), layer: "ground") { new Collider(Shape.Box(300, 2, new(0, -1))) });
        for (int i = 0; i < FigureCount; i++)
            addFigure(new(2 * i - 100, 0));
        for (int i = 0; i < 50; i++)
            Step();
    }

    void AddRagdoll(Vector2 position) => FigureSandbox.Walk(SandboxScene.AddEnemy(position + new Vector2(0, FigureSandbox.HipHeight), _ground).controller, enable: true);

    void AddBuiltFigure(Vector2 position)
    {
        var stick = Assets.Get<Template>("Prefabs/Stick/Built")!.Create<StickController>(_ground);
        stick.Object.LocalPosition = position;
        stick.CreateFromDescription(StickDescription.Read(Assets.Get<TextAsset>("Stick/Descriptions/Human")!, out _)!);
        stick.SaController.PlayRunAnimation(1);
    }
}
