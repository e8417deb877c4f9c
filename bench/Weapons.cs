using System.Numerics;
using Engine;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Core;

namespace Bench;

/// <summary>Ten enemies who shoot at the player, beside ten who only look at him; single shots; and what is left after a minute of fire.</summary>
class Weapons : IBench
{
    const int Count = 10, Frames = 600, Shots = 100;

    public string Budget => "0.4 ms a frame more for the armed; 0 bytes a miss; after a minute as much as after ten seconds";

    public void Run()
    {
        using Play play = EmptyYard.Open();
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        FigureSandbox.Figure.SetMaxHealth(float.MaxValue);
        FigureSandbox.Figure.physicsController.LimbsRbAction(static limb => limb.Kinematic = true);   // a target that stays
        for (int round = 1; round <= 3; round++)   // the first one warms up
            foreach (string weapon in new[] { WeaponSpawnTemplate.None, "Gun_0" })
            {
                SEnemy[] enemies = [.. Enumerable.Range(0, Count).Select(i => Add(weapon, i))];
                play.Wait(3);
                Measure.Print($"a frame, ten with {weapon}", Frames, Frame);
                Array.ForEach(enemies, static enemy => enemy.Object.Destroy());
                play.Wait(1);
            }
        foreach (string weapon in new[] { "Gun_0", "Shotgun_0", "Laser_Gun_0", "Minigun_0" })
            Shoot(play, weapon);
        Fire(play);
    }

    /// <summary>In a frame of its own each, past the player and at him.</summary>
    static void Shoot(Play play, string weapon)
    {
        SEnemy enemy = Add(weapon, 0);
        play.Wait(3);
        SWeapon shot = enemy.weapons.currentWeapon!;
        enemy.weapons.Enabled = false;
        foreach ((string what, LayerSet targets) in new[] { ("warming up", SWeapon.EnemiesTargets), ("a miss", Layers.Set("ground")), ("a hit", SWeapon.EnemiesTargets) })
        {
            shot.raycastMask = targets;
            Measure.Print($"{weapon}, {what}", Shots, () => shot.Shoot(), between: () => play.Wait(2));
        }
        enemy.Object.Destroy();
    }

    static void Fire(Play play)
    {
        SEnemy[] enemies = [Add("Minigun_0", 0), Add("Minigun_0", 1)];
        foreach (int seconds in new[] { 10, 50 })
        {
            play.Wait(seconds);
            Console.WriteLine($"two miniguns, {seconds} seconds later: {Number<Body>()} bodies, {Number<Visual>()} pictures, {GC.GetTotalMemory(forceFullCollection: true) / 1000} kB");
        }
        Array.ForEach(enemies, static enemy => enemy.Object.Destroy());
    }

    /// <summary>On both sides of the player, in reach of him.</summary>
    static SEnemy Add(string weapon, int i)
    {
        var enemy = Assets.Get<Template>("Prefabs/Stick/Enemy")!.Create<SEnemy>();
        int side = i % 2 * 2 - 1;
        enemy.Object.Position = FigureSandbox.Figure.GetCurrentRootT().Position with { Y = FigureSandbox.HipHeight } + new Vector2(side * (4 + i / 2), 0);
        enemy.Faces = side < 0 ? SOrientation.right : SOrientation.left;
        enemy.weapons.currentSpawnTemplate.weaponName = weapon;
        enemy.ConfigureEnemy();
        return enemy;
    }

    static int Number<T>() where T : class
    {
        var all = new List<T>();
        Scenes.All(all, includeInactive: true);
        return all.Count;
    }

    static void Frame() => Loop.Frame(1 / 60.0);
}
