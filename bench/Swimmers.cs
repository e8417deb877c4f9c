using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Five figures and twenty crates that float, beside the same on dry ground.</summary>
class Swimmers : IBench
{
    const int Figures = 5, Crates = 20, Frames = 600;

    public string Budget => "0.3 ms a frame more than on dry ground, 0 bytes";

    public void Run()
    {
        using Play play = EmptyYard.Open();
        Fill(play, "on dry ground", isWet: false);
        Fill(play, "in water", isWet: true);
        Fill(play, "on dry ground", isWet: false);
        Fill(play, "in water", isWet: true);
    }

    /// <summary>In a basin where the camera looks.</summary>
    static void Fill(Play play, string where, bool isWet)
    {
        Vector2 middle = Scenes.First<Camera>()!.Object.Position;
        var basin = new SceneObject("basin", at: middle, layer: "ground")
        {
            new Collider(Shape.Box(26, 1, new(0, -4))), new Collider(Shape.Box(1, 12, new(-12.5f, 2))), new Collider(Shape.Box(1, 12, new(12.5f, 2))),
        };
        Scenes.Active.Add(basin);
        if (isWet)
        {
            SceneObject water = Assets.Get<Template>("Prefabs/LevelObjects/Water")!.Create(basin);
            (water.LocalPosition, water.Scale) = (new(0, -1.5f), new(3, 1));
        }
        for (int i = 0; i < Crates; i++)
            Assets.Get<Template>("DevTools/Figure/Crate")!.Create(basin).LocalPosition = new(1.1f * i - 10.5f, 2);
        for (int i = 0; i < Figures; i++)
            EmptyYard.AddEnemy(new(4 * i - 8, 5), basin);
        play.Wait(10);
        Measure.Print($"a frame {where}", Frames, static () => Loop.Frame(Clock.Step));
        basin.Destroy();
        play.Wait(1);
    }
}
