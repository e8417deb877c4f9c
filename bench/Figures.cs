using System.Numerics;
using Engine;
using Mirevale.Gameplay.Roles;

namespace Bench;

/// <summary>Twenty enemies that tumble down the stairs of the yard, lie, and are dead.</summary>
class Figures : IBench
{
    const int Count = 20, Steps = 150;
    static readonly Vector2 Landing = new(33, 4.2f);

    SEnemy[] _enemies = [];

    public string Budget => "a new one 2 ms; the components 0.3 ms a step, 0.5 ms a frame";

    public void Run()
    {
        using Play play = EmptyYard.Open();
        Begin();
        Measure.Print("a new enemy", 50, () => _enemies[0] = Add(0), between: () => _enemies[0].Object.Destroy());

        HookWatch.Begin();
        Watch(() => Measure.PrintBest("a step and a frame of 20, tumbling", runs: 5, Steps, Begin, Step));
        Begin();
        play.Wait(15);
        Watch(() => Measure.Print("alive, lying", Steps, Step));
        foreach (SEnemy enemy in _enemies)
            enemy.controller.Die();
        play.Wait(15);
        Watch(() => Measure.Print("dead, lying", Steps, Step));
        Clear();
        play.Wait(1);
        Watch(() => Measure.Print("the yard without them", Steps, Step));
    }

    static void Watch(Action measure)
    {
        HookWatch.Forget();
        measure();
        HookWatch.Print("  the components alone");
    }

    static void Step() => Loop.Frame(Clock.Step);

    void Begin()
    {
        Clear();
        _enemies = [.. Enumerable.Range(0, Count).Select(Add)];
        Step();
    }

    /// <summary>Thrown down in a row.</summary>
    static SEnemy Add(int i)
    {
        SEnemy enemy = EmptyYard.AddEnemy(Landing + new Vector2(i % 5 * 0.8f, i / 5 * 2));
        enemy.controller.physicsController.AddVelocityToAllLimbs(new(-6, 2));
        return enemy;
    }

    void Clear()
    {
        foreach (SEnemy enemy in _enemies)
            enemy.Object.Destroy();
    }
}
