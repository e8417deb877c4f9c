using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Weapons;

/// <summary>Records what weapons do to their targets and to the figures that fire them.</summary>
static class WeaponStrips
{
    static readonly Dictionary<string, Func<TestArena, string, Task>> Recordings = new()
    {
        ["detection"] = RecordDetection,
        ["Gun_1"] = static (arena, file) => RecordHit(arena, file, "Gun_1"),
        ["Shotgun_0"] = static (arena, file) => RecordHit(arena, file, "Shotgun_0"),
        ["Crossbow_1"] = static (arena, file) => RecordHit(arena, file, "Crossbow_1"),
        ["Snowball_0"] = static (arena, file) => RecordHit(arena, file, "Snowball_0"),
        ["Minigun_0"] = RecordRecoil,
    };

    [Command("weapons.strips")]
    static Task Record(string folder) => FrameStrip.RecordAll(folder, Recordings, wallDistance: 9);

    /// <summary>Records a rifleman noticing the player's figure.</summary>
    static async Task RecordDetection(TestArena arena, string file)
    {
        arena.AddEnemy(-8, kind: "Enemies/Rifleman");
        await After.Seconds(2);
        SController player = arena.AddPlayer(FigureSandbox.HipHeight, SOrientation.left);
        SPlayer.instance = player.Get<SPlayer>()!;
        player.PerformRunJump(new());
        await Record(file, new(-3.5f, 1.6f), viewSize: 2.9f, count: 20, static _ => After.Seconds(0.1f));
    }

    /// <summary>Records the effect of a single shot, starting just before it is fired.</summary>
    static async Task RecordHit(TestArena arena, string file, string weapon)
    {
        (WeaponAimer shooter, _) = WeaponBenchmark.SetUpDuel(arena, Assets.Get<Template>("Prefabs/Weapons/" + weapon)!, 3);
        await After.Seconds(1);
        await Record(file, new(4.9f, 2), viewSize: 2.8f, count: 12, i =>
        {
            if (i == 1)
                shooter.Weapon.Shoot();
            return After.Seconds(i < 4 ? 0.03f : 0.12f);
        });
    }

    /// <summary>Records a minigun being fired in flight for four seconds. The recoil only becomes visible once slow motion has ended.</summary>
    static async Task RecordRecoil(TestArena arena, string file)
    {
        SController player = arena.AddPlayer(4);
        SWeaponController weapons = (SPlayer.instance = player.Get<SPlayer>()!).weapons;
        WeaponCommands.Take("Minigun_0", "None");
        GameSystem.inst.StartGameplay();
        player.PerformRunJump(new() { jumpAngle = 60, speedPercent = 0.4f });
        await After.Seconds(0.3f);
        weapons.TryEnterShootMode(player, out _);
        double end = Clock.RealNow + 4;
        await Record(file, new(-2, 5), viewSize: 4, count: 16, _ =>
        {
            if (Clock.RealNow >= end)
                weapons.EndShootMode();
            double nextFrameTime = Clock.RealNow + 0.4;
            return weapons.currentWeapon is { } minigun ? After.True(() => Fire(weapons.weaponIK, minigun) && Clock.RealNow >= nextFrameTime) : After.Seconds(0.15f);
        });
    }

    static bool Fire(SWeaponIK weaponIK, SWeapon weapon)
    {
        weaponIK.AimAt(weaponIK.armsIKRoot.Position + new Vector2(5, -5), maxTurn: 12);
        weapon.Shoot();
        return true;
    }

    /// <summary>Records a fixed view. `center` is relative to the centre of the ground.</summary>
    static Task Record(string file, Vector2 center, float viewSize, int count, Func<int, After> advance) => FrameStrip.Record(file, () => center + new Vector2(0, TestArena.GroundY), viewSize, count, async i =>
    {
        if (i > 0)
            await advance(i);
    }, isWide: true);
}
