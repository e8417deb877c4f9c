using System.Numerics;
using Engine;
using Mirevale.Gameplay.Roles;

namespace Bench;

/// <summary>Measures twenty enemies tumbling down stairs, then lying at the bottom, first alive and then dead.</summary>
class FiguresBenchmark : IBenchmark
{
    const int EnemyCount = 20, StepCount = 150;
    static readonly Vector2 TopOfStairs = new(33, 4.2f);

    SEnemy[] _enemies = [];

    public string Budget => "2 ms per new enemy; components take 0.3 ms per step and 0.5 ms per frame";

    public void Run()
    {
        using Play play = SandboxScene.Open();
        Restart();
        Measurement.Print("creating an enemy", 50, () => _enemies[0] = AddEnemy(0), between: () => _enemies[0].Object.Destroy());

        HookProfiler.Start();
        MeasureWithHooks(() => Measurement.PrintBest("step and frame with 20 enemies, tumbling", runs: 5, StepCount, Restart, Step));
        Restart();
        play.Wait(15);
        MeasureWithHooks(() => Measurement.Print("lying, alive", StepCount, Step));
        foreach (SEnemy enemy in _enemies)
            enemy.controller.Die();
        play.Wait(15);
        MeasureWithHooks(() => Measurement.Print("lying, dead", StepCount, Step));
        DestroyEnemies();
        play.Wait(1);
        MeasureWithHooks(() => Measurement.Print("without enemies", StepCount, Step));
    }

    static void MeasureWithHooks(Action measure)
    {
        HookProfiler.Reset();
        measure();
        HookProfiler.Print("  components only");
    }

    static void Step() => Loop.Frame(Clock.Step);

    void Restart()
    {
        DestroyEnemies();
        _enemies = [.. Enumerable.Range(0, EnemyCount).Select(AddEnemy)];
        Step();
    }

    /// <summary>Adds an enemy and throws it down the stairs.</summary>
    static SEnemy AddEnemy(int i)
    {
        SEnemy enemy = SandboxScene.AddEnemy(TopOfStairs + new Vector2(i % 5 * 0.8f, i / 5 * 2));
        enemy.controller.physicsController.AddVelocityToAllLimbs(new(-6, 2));
        return enemy;
    }

    void DestroyEnemies()
    {
        foreach (SEnemy enemy in _enemies)
            enemy.Object.Destroy();
    }
}
