using Mirevale.DevTools.Yard;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Weapons;

/// <summary>What weapons do to those who meet them and to those who hold them, as strips of pictures.</summary>
static class WeaponStrips
{
    static readonly Dictionary<string, Func<Trial, string, Task>> Moments = new()
    {
        ["noticed"] = Notice,
        ["Gun_1"] = static (trial, file) => Hit(trial, file, "Gun_1"),
        ["Shotgun_0"] = static (trial, file) => Hit(trial, file, "Shotgun_0"),
        ["Crossbow_1"] = static (trial, file) => Hit(trial, file, "Crossbow_1"),
        ["Snowball_0"] = static (trial, file) => Hit(trial, file, "Snowball_0"),
        ["Minigun_0"] = Fly,
    };

    [Command("weapons.strips")]
    static Task Take(string folder) => PictureStrip.TakeAll(folder, Moments, wall: 9);

    /// <summary>The player drops into the view of a rifleman.</summary>
    static async Task Notice(Trial trial, string file)
    {
        trial.AddEnemy(-8, kind: "Enemies/Rifleman");
        await After.Seconds(2);
        SController player = trial.AddPlayer(FigureYard.HipHeight, SOrientation.left);
        SPlayer.instance = player.Get<SPlayer>()!;
        player.PerformRunJump(new());
        await Take(file, new(-3.5f, 1.6f), reach: 2.9f, pictures: 20, static _ => After.Seconds(0.1f));
    }

    /// <summary>One shot, from just before it.</summary>
    static async Task Hit(Trial trial, string file, string weapon)
    {
        (Marksman shooter, _) = WeaponTrials.Oppose(trial, Assets.Get<Template>("Prefabs/Weapons/" + weapon)!, 3);
        await After.Seconds(1);
        await Take(file, new(4.9f, 2), reach: 2.8f, pictures: 12, i =>
        {
            if (i == 1)
                shooter.Weapon.Shoot();
            return After.Seconds(i < 4 ? 0.03f : 0.12f);
        });
    }

    /// <summary>He draws it in flight, fires for four seconds and puts it away: all that has thrown him back shows when time runs on.</summary>
    static async Task Fly(Trial trial, string file)
    {
        SController player = trial.AddPlayer(4);
        SWeaponController weapons = (SPlayer.instance = player.Get<SPlayer>()!).weapons;
        WeaponWords.Take("Minigun_0", "None");
        GameSystem.inst.StartGameplay();
        player.PerformRunJump(new() { jumpAngle = 60, speedPercent = 0.4f });
        await After.Seconds(0.3f);
        weapons.TryEnterShootMode(player, out _);
        double end = Clock.RealNow + 4;
        await Take(file, new(-2, 5), reach: 4, pictures: 16, _ =>
        {
            if (Clock.RealNow >= end)
                weapons.EndShootMode();
            double next = Clock.RealNow + 0.4;
            return weapons.currentWeapon is { } minigun ? After.True(() => Fire(weapons.weaponIK, minigun) && Clock.RealNow >= next) : After.Seconds(0.15f);
        });
    }

    static bool Fire(SWeaponIK arms, SWeapon weapon)
    {
        arms.AimAt(arms.armsIKRoot.Position + new Vector2(5, -5), most: 12);
        weapon.Shoot();
        return true;
    }

    /// <summary>The middle is seen from that of the ground. The game goes on between two pictures.</summary>
    static Task Take(string file, Vector2 middle, float reach, int pictures, Func<int, After> goOn) => PictureStrip.Take(file, () => middle + new Vector2(0, Trial.Depth), reach, pictures, async i =>
    {
        if (i > 0)
            await goOn(i);
    }, isWide: true);
}
