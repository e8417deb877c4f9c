using System.Numerics;
using Engine;
using Mirevale.DevTools.Sandbox;
using Mirevale.Stick.Built;
using Mirevale.Stick.Built.Descriptions;

namespace Bench;

/// <summary>Twenty figures built from a description that run, beside twenty ragdolls that walk.</summary>
class Sticks : IBench
{
    const int Count = 20, Steps = 150, Depth = 300;

    SceneObject _place = new();

    public string Budget => "the built ones at most 1.6 times the ragdolls";

    public void Run()
    {
        using Play play = EmptyYard.Open();
        for (int round = 0; round < 2; round++)   // what comes first has the colder code
        {
            Measure.PrintBest("ragdolls that walk", runs: 5, Steps, () => Begin(AddRagdoll), Step);
            Measure.PrintBest("built figures that run", runs: 5, Steps, () => Begin(AddBuilt), Step);
        }
    }

    static void Step() => Loop.Frame(Clock.Step);

    void Begin(Action<Vector2> add)
    {
        _place.Destroy();
        _place = Scenes.Active.Add(new SceneObject("place", at: new(0, -Depth), layer: "ground") { new Collider(Shape.Box(300, 2, new(0, -1))) });
        for (int i = 0; i < Count; i++)
            add(new(2 * i - 100, 0));
        for (int i = 0; i < 50; i++)
            Step();
    }

    void AddRagdoll(Vector2 at) => FigureSandbox.Walk(EmptyYard.AddEnemy(at + new Vector2(0, FigureSandbox.HipHeight), _place).controller, enable: true);

    void AddBuilt(Vector2 at)
    {
        var stick = Assets.Get<Template>("Prefabs/Stick/Built")!.Create<StickController>(_place);
        stick.Object.LocalPosition = at;
        stick.CreateFromDescription(StickDescription.Read(Assets.Get<TextAsset>("Stick/Descriptions/Human")!, out _)!);
        stick.SaController.PlayRunAnimation(1);
    }
}
