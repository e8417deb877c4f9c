using System.Numerics;
using Engine;
using Mirevale.LevelObjects.Breaking;
using Mirevale.LevelObjects.Explosives;

namespace Bench;

/// <summary>Measures glass, fire and explosions, each compared with the same scene at rest.</summary>
class HazardsBenchmark : IBenchmark
{
    const int FrameCount = 120;

    public string Budget => "12 ms for 50 simultaneous explosions; no frame above 5 ms while 50 barrels explode in a chain reaction; 1.5 ms to break 20 panes at once, then 0.3 ms per frame; 50 fires and ten burning figures add 1 ms per frame; no more bodies, components and memory after two minutes than after ten seconds";

    public void Run()
    {
        PhysicsWarmUp.Run();
        using Play play = SandboxScene.Open();
        play.Wait(2);
        MeasureGlass(play);
        MeasureFire(play);
        MeasureExplosions(play);
        MeasureMemory(play);
    }

    static void MeasureGlass(Play play)
    {
        Print("idle frame");
        for (int round = 1; round <= 4; round++)   // the first rounds fill the pool
        {
            NewGlass[] panes = [.. Enumerable.Range(0, 20).Select(static i => AddObject("Glass", new(-18 + i, 3)).Get<NewGlass>()!)];
            play.Wait(0.5);
            Measurement.Print($"breaking 20 panes at once, round {round}", 1, () => Array.ForEach(panes, static pane => pane.BreakGlass(pane.Object.Position)));
            Print("frame while the shards fall");
            play.Wait(8);
        }
    }

    static void MeasureFire(Play play)
    {
        List<SceneObject> objects = [];
        for (int i = 0; i < 10; i++)
            objects.Add(AddEnemy(new(-16 + i * 2, 3)));
        play.Wait(1);
        Print("frame with ten figures");
        for (int i = 0; i < 50; i++)
            objects.Add(AddObject("Fire", new(-18 + i * 0.8f, 0)));
        play.Wait(1);
        Print("frame with ten burning figures and 50 fires");
        objects.ForEach(static sceneObject => sceneObject.Destroy());
    }

    /// <summary>Measures two layers of barrels with enemies on top, exploding first all at once and then in a chain reaction.</summary>
    static void MeasureExplosions(Play play)
    {
        Explosive[] barrels = [];
        SceneObject[] figures = [];
        Measurement.PrintBest("50 simultaneous explosions", runs: 6, count: 1, PlaceBarrels, () => Array.ForEach(barrels, static barrel => barrel.Detonate()));
        Measurement.PrintBest("frame while 50 barrels explode in a chain reaction", runs: 6, count: 200, () =>
        {
            PlaceBarrels();
            barrels[0].Detonate();
        }, static () => Loop.Frame(1 / 60.0));

        void PlaceBarrels()
        {
            Array.ForEach(figures, static figure => figure.Destroy());
            play.Wait(2);
            barrels = [.. Enumerable.Range(0, 50).Select(static i => AddObject("ExplosiveBarrel", new(-18 + i % 25, 0.6f + i / 25 * 1.2f)).Get<Explosive>()!)];
            figures = [.. Enumerable.Range(0, 5).Select(static i => AddEnemy(new(-16 + 5 * i, 3.4f)))];
            play.Wait(1);
        }
    }

    /// <summary>Creates and destroys all kinds of hazards for two minutes, and prints what is left of them.</summary>
    static void MeasureMemory(Play play)
    {
        List<Component> components = [];
        for (int seconds = 10; seconds <= 120; seconds += 10)
        {
            List<SceneObject> objects = [AddObject("Water", new(10, 0)), AddObject("CircularSaw", new(-4, 1)), AddObject("ElectricPole", new(-8, 0))];
            for (int i = 0; i < 10; i++)
                objects.AddRange(AddEnemy(new(-16 + i * 3, 3)), AddObject("Fire", new(-18 + i * 2, 0)), AddObject("Box", new(6 + i, 5)), AddObject("Glass", new(-17 + i * 2, 3)), AddObject("ExplosiveBarrel", new(-17 + i * 2, 0.6f)));
            play.Wait(9);
            objects.ForEach(static sceneObject => sceneObject.Destroy());
            play.Wait(1);
            Scenes.All(components, includeInactive: true);
            if (seconds is 10 or 20 or 120)
                Console.WriteLine($"all hazards after {seconds} seconds: {components.Count(static component => component is Body)} bodies, {components.Count} components, {GC.GetTotalMemory(forceFullCollection: true) / 1e6:0.0} MB");
        }
    }

    static SceneObject AddEnemy(Vector2 position) => SandboxScene.AddEnemy(position).Object;

    static SceneObject AddObject(string name, Vector2 position)
    {
        SceneObject created = Assets.Get<Template>("Prefabs/LevelObjects/" + name)!.Create();
        created.Position = position;
        return created;
    }

    static void Print(string label) => Measurement.Print(label, FrameCount, static () => Loop.Frame(1 / 60.0));
}
