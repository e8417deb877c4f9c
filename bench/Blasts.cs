using System.Numerics;
using Engine;
using Mirevale.Core;
using Mirevale.DevTools.Figure;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Explosives;

namespace Bench;

/// <summary>Barrels that blow up at once and one after the other among figures, beside the same yard at rest.</summary>
class Blasts : IBench
{
    const int Barrels = 50, Figures = 5;

    public string Budget => "50 blasts 12 ms; a chain of 50 barrels no frame above 5 ms";

    public void Run()
    {
        using Play play = Repository.StartGame("Dev_Figure");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Scenes.First<FigureYard>()!.Tools!.Active = false;
        for (int round = 1; round <= 3; round++)
        {
            Console.WriteLine($"Round {round}");
            MeasureBlasts(play);
            MeasureChain(play);
        }
    }

    static void MeasureBlasts(Play play)
    {
        (Explosive[] barrels, SEnemy[] enemies) = Fill(play);
        Measure.Print("  at rest", 60, () => play.Frames(1));
        Measure.Print($"  {Barrels} blasts in one frame", 1, () => Array.ForEach(barrels, static barrel => barrel.Detonate()));
        Measure.Print("  the frames after", 120, () => play.Frames(1));
        Clear(play, barrels, enemies);
    }

    static void MeasureChain(Play play)
    {
        (Explosive[] barrels, SEnemy[] enemies) = Fill(play);
        barrels[0].Detonate();
        Measure.Print($"  a chain of {Barrels} barrels", 400, () => play.Frames(1));
        Console.WriteLine($"  {barrels.Count(static barrel => barrel.Exists())} barrels are left");
        Clear(play, barrels, enemies);
    }

    /// <summary>Two rows of barrels, and figures that stand on them.</summary>
    static (Explosive[], SEnemy[]) Fill(Play play)
    {
        Explosive[] barrels = [.. Enumerable.Range(0, Barrels).Select(static i => Put<Explosive>("LevelObjects/ExplosiveBarrel", new(-18 + i % 25, 0.6f + i / 25 * 1.2f)))];
        SEnemy[] enemies = [.. Enumerable.Range(0, Figures).Select(static i => Put<SEnemy>("Stick/Enemy", new(-16 + 5 * i, 3.4f)))];
        Array.ForEach(enemies, static enemy => enemy.ConfigureEnemy());
        play.Wait(1);
        return (barrels, enemies);
    }

    static void Clear(Play play, Explosive[] barrels, SEnemy[] enemies)
    {
        foreach (Component thing in barrels.Concat<Component>(enemies))
            if (thing.Exists())
                thing.Object.Destroy();
        play.Wait(2);
    }

    static T Put<T>(string template, Vector2 at) where T : Component
    {
        var thing = Assets.Get<Template>("Prefabs/" + template)!.Create<T>();
        thing.Object.Position = at;
        return thing;
    }
}
