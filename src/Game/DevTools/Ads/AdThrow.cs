using Mirevale.DevTools.Figure;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Services.Ads.Films;

namespace Mirevale.DevTools.Ads;

/// <summary>How somebody is thrown into the set of an ad, and helped where physics won't play along.</summary>
sealed class AdThrow
{
    /// <summary>By the line that is said about it.</summary>
    public static readonly Dictionary<string, AdThrow> All = new()
    {
        ["Boxes"] = new()
        {
            Begin = Run(52),
            Direct = static (player, time) => player.SetTorqueInput(time is > 0.3f and < 1.2f ? -1 : 0),
        },
        ["Gong"] = new() { Begin = Run(52) },
        ["Snowmen"] = new()
        {
            Begin = Throw(new(13, 1)),
            Direct = static (player, time) =>
            {
                float speed = player.physicsController.physicsLimbs[1].rb.Velocity.X;
                if (time < 2.2f && speed < 13)
                    player.physicsController.AddVelocityToAllLimbs(new(13 - speed, 0));
            },
        },
        ["Recoil"] = new()
        {
            Height = 4,
            Begin = static async (player, film) =>
            {
                WeaponWords.Take(film.Weapons[0], "None");
                GameSystem.inst.StartGameplay();
                player.PerformRunJump(new() { jumpAngle = 60, speedPercent = 0.4f });
                await After.Seconds(0.3f);
                SPlayer.instance.weapons.TryEnterShootMode(player, out _);
            },
            Direct = static (player, time) =>
            {
                var weapons = SPlayer.instance.weapons;
                if (weapons.currentWeapon is not { } weapon)
                    return;
                weapons.weaponIK.AimAt(weapons.weaponIK.armsIKRoot.Position + new Vector2(5, -2), most: 12);
                weapon.Shoot();
            },
        },
    };

    /// <summary>Of his hip, where he begins.</summary>
    public float Height = Trial.HipHeight;

    public Func<SController, AdFilm, Task> Begin;

    /// <summary>Before each picture, so many seconds after the beginning.</summary>
    public Action<SController, float> Direct = static (_, _) => { };

    static Func<SController, AdFilm, Task> Run(float angle) => (player, _) =>
    {
        player.PerformRunJump(new() { jumpAngle = angle, speedPercent = 1 });
        return Task.CompletedTask;
    };

    static Func<SController, AdFilm, Task> Throw(Vector2 speed) => (player, _) =>
    {
        player.PerformRunJump(new() { jumpAngle = 10, speedPercent = 1 });
        foreach (SPhysicsLimb limb in player.physicsController.physicsLimbs)
            limb.rb.Velocity = speed;
        return Task.CompletedTask;
    };
}
