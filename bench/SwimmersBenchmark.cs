using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Compares five figures and twenty crates floating in water with the same objects on dry ground.</summary>
class SwimmersBenchmark : IBenchmark
{
    const int FigureCount = 5, CrateCount = 20, FrameCount = 600;

    public string Budget => "water adds 0.3 ms and 0 bytes per frame";

    public void Run()
    {
        using Play play = SandboxScene.Open();
        MeasureBasin(play, "on dry ground", isWet: false);
        MeasureBasin(play, "in water", isWet: true);
        MeasureBasin(play, "on dry ground", isWet: false);
        MeasureBasin(play, "in water", isWet: true);
    }

    /// <summary>Builds a basin on screen, fills it with figures and crates, and measures the frames.</summary>
    static void MeasureBasin(Play play, string location, bool isWet)
    {
        Vector2 center = Scenes.First<Camera>()!.Object.Position;
        var basin = new SceneObject("basin", position: center, layer: "ground")
        {
            new Collider(Shape.Box(26, 1, new(0, -4))), new Collider(Shape.Box(1, 12, new(-12.5f, 2))), new Collider(Shape.Box(1, 12, new(12.5f, 2))),
        };
        Scenes.Active.Add(basin);
        if (isWet)
        {
            SceneObject water = Assets.Get<Template>("Prefabs/LevelObjects/Water")!.Create(basin);
            (water.LocalPosition, water.Scale) = (new(0, -1.5f), new(3, 1));
        }
        for (int i = 0; i < CrateCount; i++)
            Assets.Get<Template>("DevTools/Figure/Crate")!.Create(basin).LocalPosition = new(1.1f * i - 10.5f, 2);
        for (int i = 0; i < FigureCount; i++)
            SandboxScene.AddEnemy(new(4 * i - 8, 5), basin);
        play.Wait(10);
        Measurement.Print($"frame {location}", FrameCount, static () => Loop.Frame(Clock.Step));
        basin.Destroy();
        play.Wait(1);
    }
}
