using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Weapons;

/// <summary>What a weapon does to an enemy, and to whoever fires it.</summary>
static class WeaponBenchmark
{
    /// <summary>Whose neck is lower lies there.</summary>
    const float MaxFallenNeckHeight = 0.7f;

    /// <summary>In seconds: some weapons burn for as long as one holds them.</summary>
    const float MaxDamageTime = 7;

    /// <summary>One shot at his chest, which is so far from the muzzle. He lives through it.</summary>
    public static async Task<ShotResult> Shoot(Template weapon, float distance)
    {
        using TestArena arena = new(wall: 90);
        (WeaponAimer shooter, SController enemy) = SetUpDuel(arena, weapon, distance);
        enemy.SetMaxHealth(10000);
        (float damageTaken, float push, double end) = (0, 0, Clock.PhysicsNow + 3);
        enemy.OnLimbDamageEvent += (_, damage, before) => damageTaken += damage.GetDamage() - before + enemy.health;   // whichever limb it was
        enemy.OnLimbCollisionEvent += (_, before) => damageTaken -= before - enemy.health;
        await After.Seconds(0.5f);
        shooter.Weapon.Shoot();
        double latest = end + MaxDamageTime;
        for (float health = enemy.health; Clock.PhysicsNow < Math.Min(end, latest); await After.Step)
        {
            push = Math.Max(push, enemy.physicsController.GetMeanVelocity().X);
            if (enemy.health < health)
                end = Math.Max(end, Clock.PhysicsNow + 1.5);
            health = enemy.health;
        }
        return new(damageTaken + enemy.maxHealth - enemy.health, push);
    }

    /// <summary>Fires until he is dead and lies there, for 20 seconds at most. Gives when he fell and when he died, in real seconds, as weapons count them.</summary>
    public static async Task<(double Fell, double Died)> Fight(Template weapon, float distance)
    {
        using TestArena arena = new(wall: 90);
        (WeaponAimer shooter, SController enemy) = SetUpDuel(arena, weapon, distance);
        await After.Seconds(0.5f);
        SceneObject neck = enemy.physicsController.GetPhysicsLimb("head")!.t;
        (double start, double fell, double died) = (Clock.RealNow, double.NaN, double.NaN);
        for (double time = 0; time < 20 && (double.IsNaN(fell) || double.IsNaN(died)); time = Clock.RealNow - start)
        {
            shooter.Weapon.Shoot();
            await After.Frame;
            if (double.IsNaN(fell) && neck.Position.Y < TestArena.Depth + MaxFallenNeckHeight)
                fell = time;
            if (double.IsNaN(died) && enemy.condition == SCondition.dead)
                died = time;
        }
        return (fell, died);
    }

    /// <summary>He hangs in the air and fires for half a second. Gives how fast he is then.</summary>
    public static async Task<float> Recoil(Template weapon)
    {
        using TestArena arena = new(wall: 90);
        WeaponAimer shooter = WeaponAimer.Add(arena, weapon, static () => new(1000, TestArena.Depth + 10));
        SPController ragdoll = shooter.Figure.physicsController;
        shooter.Figure.PerformRunJump(new() { jumpAngle = 90, speedPercent = 0.5f });
        await After.True(() => ragdoll.GetMeanVelocity().Y < 0);
        float before = ragdoll.GetMeanVelocity().X;
        for (double end = Clock.Now + 0.5; Clock.Now < end; await After.Frame)
            shooter.Weapon.Shoot();
        return MathF.Abs(ragdoll.GetMeanVelocity().X - before);
    }

    internal static (WeaponAimer, SController) SetUpDuel(TestArena arena, Template weapon, float distance)
    {
        SController? enemy = null;
        WeaponAimer shooter = WeaponAimer.Add(arena, weapon, () => enemy?.GetLimb("spine1").GetTransform().Position ?? new(1000, TestArena.Depth + 1.3f));
        enemy = arena.AddEnemy(shooter.Weapon.shootPoint.Position.X + distance, SOrientation.left);
        return (shooter, enemy);
    }
}
