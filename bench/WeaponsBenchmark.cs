using System.Numerics;
using Engine;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Core;

namespace Bench;

/// <summary>Compares enemies who shoot at the player with unarmed ones. Then measures single shots and the memory used by a minute of gunfire.</summary>
class WeaponsBenchmark : IBenchmark
{
    const int EnemyCount = 10, FrameCount = 600, ShotCount = 100;

    public string Budget => "weapons add 0.4 ms per frame; 0 bytes per miss; no more objects and memory after a minute than after ten seconds";

    public void Run()
    {
        using Play play = SandboxScene.Open();
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        FigureSandbox.Figure.SetMaxHealth(float.MaxValue);
        FigureSandbox.Figure.physicsController.LimbsRbAction(static limb => limb.Kinematic = true);   // keeps the target in place
        for (int round = 1; round <= 3; round++)   // the first round is a warm-up
            foreach (string weapon in new[] { WeaponSpawnTemplate.None, "Gun_0" })
            {
                SEnemy[] enemies = [.. Enumerable.Range(0, EnemyCount).Select(i => AddEnemy(weapon, i))];
                play.Wait(3);
                Measurement.Print($"frame with ten enemies, weapon {weapon}", FrameCount, RunFrame);
                Array.ForEach(enemies, static enemy => enemy.Object.Destroy());
                play.Wait(1);
            }
        foreach (string weapon in new[] { "Gun_0", "Shotgun_0", "Laser_Gun_0", "Minigun_0" })
            MeasureShots(play, weapon);
        MeasureMemory(play);
    }

    /// <summary>Measures single shots that miss the player, and others that hit.</summary>
    static void MeasureShots(Play play, string weapon)
    {
        SEnemy enemy = AddEnemy(weapon, 0);
        play.Wait(3);
        SWeapon currentWeapon = enemy.weapons.currentWeapon!;
        enemy.weapons.Enabled = false;
        foreach ((string label, LayerSet targets) in new[] { ("warm-up", SWeapon.EnemyTargetLayers), ("miss", Layers.CreateSet("ground")), ("hit", SWeapon.EnemyTargetLayers) })
        {
            currentWeapon.raycastMask = targets;
            Measurement.Print($"{weapon}, {label}", ShotCount, () => currentWeapon.Shoot(), between: () => play.Wait(2));
        }
        enemy.Object.Destroy();
    }

    static void MeasureMemory(Play play)
    {
        SEnemy[] enemies = [AddEnemy("Minigun_0", 0), AddEnemy("Minigun_0", 1)];
        foreach (int seconds in new[] { 10, 50 })
        {
            play.Wait(seconds);
            Console.WriteLine($"two miniguns after another {seconds} seconds: {CountAll<Body>()} bodies, {CountAll<Visual>()} visuals, {GC.GetTotalMemory(forceFullCollection: true) / 1000} kB");
        }
        Array.ForEach(enemies, static enemy => enemy.Object.Destroy());
    }

    /// <summary>Adds an enemy within range, alternating between the player's left and right.</summary>
    static SEnemy AddEnemy(string weapon, int i)
    {
        var enemy = Assets.Get<Template>("Prefabs/Stick/Enemy")!.Create<SEnemy>();
        int side = i % 2 * 2 - 1;
        enemy.Object.Position = FigureSandbox.Figure.GetCurrentRootT().Position with { Y = FigureSandbox.HipHeight } + new Vector2(side * (4 + i / 2), 0);
        enemy.Faces = side < 0 ? SOrientation.right : SOrientation.left;
        enemy.weapons.currentSpawnTemplate.weaponName = weapon;
        enemy.ConfigureEnemy();
        return enemy;
    }

    static int CountAll<T>() where T : class
    {
        var all = new List<T>();
        Scenes.All(all, includeInactive: true);
        return all.Count;
    }

    static void RunFrame() => Loop.Frame(1 / 60.0);
}
