using System.Numerics;
using Engine;
using Mirevale.LevelObjects.Breaking;
using Mirevale.LevelObjects.Explosives;

namespace Bench;

/// <summary>What dangerous things in levels cost, each beside the same scene at rest.</summary>
class Hazards : IBench
{
    const int Frames = 120;

    public string Budget => "50 blasts at once 12 ms, a chain of 50 barrels no frame above 5 ms; 20 panes at once 1.5 ms, then 0.3 ms a frame; 50 fires with ten burning figures 1 ms a frame more than without fire; after two minutes of all this no more bodies, parts and memory than after ten seconds";

    public void Run()
    {
        PhysicsWarmUp.Run();
        using Play play = EmptyYard.Open();
        play.Wait(2);
        BreakGlass(play);
        Burn(play);
        BlowUp(play);
        Endure(play);
    }

    static void BreakGlass(Play play)
    {
        Print("a frame at rest");
        for (int round = 1; round <= 4; round++)   // the first ones fill the pool
        {
            NewGlass[] panes = [.. Enumerable.Range(0, 20).Select(static i => Put("Glass", new(-18 + i, 3)).Get<NewGlass>()!)];
            play.Wait(0.5);
            Measure.Print($"20 panes at once, round {round}", 1, () => Array.ForEach(panes, static pane => pane.BreakGlass(pane.Object.Position)));
            Print("a frame while the shards fall");
            play.Wait(8);
        }
    }

    static void Burn(Play play)
    {
        List<SceneObject> things = [];
        for (int i = 0; i < 10; i++)
            things.Add(AddEnemy(new(-16 + i * 2, 3)));
        play.Wait(1);
        Print("a frame with ten figures");
        for (int i = 0; i < 50; i++)
            things.Add(Put("Fire", new(-18 + i * 0.8f, 0)));
        play.Wait(1);
        Print("a frame with 50 fires besides");
        things.ForEach(static thing => thing.Destroy());
    }

    /// <summary>Two layers of barrels, on which figures stand: at first all at once, then one after the other.</summary>
    static void BlowUp(Play play)
    {
        Explosive[] barrels = [];
        SceneObject[] figures = [];
        Measure.PrintBest("50 blasts at once", runs: 6, turns: 1, Fill, () => Array.ForEach(barrels, static barrel => barrel.Detonate()));
        Measure.PrintBest("a frame while a chain of 50 barrels goes off", runs: 6, turns: 200, () =>
        {
            Fill();
            barrels[0].Detonate();
        }, static () => Loop.Frame(1 / 60.0));

        void Fill()
        {
            Array.ForEach(figures, static figure => figure.Destroy());
            play.Wait(2);
            barrels = [.. Enumerable.Range(0, 50).Select(static i => Put("ExplosiveBarrel", new(-18 + i % 25, 0.6f + i / 25 * 1.2f)).Get<Explosive>()!)];
            figures = [.. Enumerable.Range(0, 5).Select(static i => AddEnemy(new(-16 + 5 * i, 3.4f)))];
            play.Wait(1);
        }
    }

    /// <summary>Everything at once, anew every ten seconds.</summary>
    static void Endure(Play play)
    {
        List<Component> parts = [];
        for (int seconds = 10; seconds <= 120; seconds += 10)
        {
            List<SceneObject> things = [Put("Water", new(10, 0)), Put("CircularSaw", new(-4, 1)), Put("ElectricPole", new(-8, 0))];
            for (int i = 0; i < 10; i++)
                things.AddRange(AddEnemy(new(-16 + i * 3, 3)), Put("Fire", new(-18 + i * 2, 0)), Put("Box", new(6 + i, 5)), Put("Glass", new(-17 + i * 2, 3)), Put("ExplosiveBarrel", new(-17 + i * 2, 0.6f)));
            play.Wait(9);
            things.ForEach(static thing => thing.Destroy());
            play.Wait(1);
            Scenes.All(parts, includeInactive: true);
            if (seconds is 10 or 20 or 120)
                Console.WriteLine($"after {seconds} seconds of all at once: {parts.Count(static part => part is Body)} bodies, {parts.Count} parts, {GC.GetTotalMemory(forceFullCollection: true) / 1e6:0.0} MB");
        }
    }

    static SceneObject AddEnemy(Vector2 at) => EmptyYard.AddEnemy(at).Object;

    static SceneObject Put(string thing, Vector2 at)
    {
        SceneObject put = Assets.Get<Template>("Prefabs/LevelObjects/" + thing)!.Create();
        put.Position = at;
        return put;
    }

    static void Print(string what) => Measure.Print(what, Frames, static () => Loop.Frame(1 / 60.0));
}
