using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Weapons;

/// <summary>Measures what a weapon does to an enemy and to the figure that fires it.</summary>
static class WeaponBenchmark
{
    const float MaxFallenNeckHeight = 0.7f;   // metres; a figure whose neck is any lower has fallen
    const float MaxDamageTime = 7;   // seconds by which damage can prolong the measurement; some weapons do damage for as long as they are held

    /// <summary>Fires a shot at an enemy's torso, `distance` metres from the muzzle. The enemy has enough health to survive.</summary>
    public static async Task<ShotResult> MeasureShot(Template weapon, float distance)
    {
        using TestArena arena = new(wallDistance: 90);
        (WeaponAimer shooter, SController enemy) = SetUpDuel(arena, weapon, distance);
        enemy.SetMaxHealth(10000);
        (float damageTaken, float maxPushSpeed, double end) = (0, 0, Clock.PhysicsNow + 3);
        enemy.OnLimbDamageEvent += (_, damage, before) => damageTaken += damage.GetDamage() - before + enemy.health;   // so that the limb's multiplier doesn't count
        enemy.OnLimbCollisionEvent += (_, before) => damageTaken -= before - enemy.health;
        await After.Seconds(0.5f);
        shooter.Weapon.Shoot();
        double latestEnd = end + MaxDamageTime;
        for (float health = enemy.health; Clock.PhysicsNow < Math.Min(end, latestEnd); await After.Step)
        {
            maxPushSpeed = Math.Max(maxPushSpeed, enemy.physicsController.GetMeanVelocity().X);
            if (enemy.health < health)
                end = Math.Max(end, Clock.PhysicsNow + 1.5);
            health = enemy.health;
        }
        return new(damageTaken + enemy.maxHealth - enemy.health, maxPushSpeed);
    }

    /// <summary>Fires at an enemy until it has fallen over and died, for up to 20 seconds. Returns how long each took, in seconds (real time).</summary>
    public static async Task<(double FallTime, double DeathTime)> MeasureFight(Template weapon, float distance)
    {
        using TestArena arena = new(wallDistance: 90);
        (WeaponAimer shooter, SController enemy) = SetUpDuel(arena, weapon, distance);
        await After.Seconds(0.5f);
        SceneObject neck = enemy.physicsController.GetPhysicsLimb("head")!.t;
        (double start, double fallTime, double deathTime) = (Clock.RealNow, double.NaN, double.NaN);
        for (double time = 0; time < 20 && (double.IsNaN(fallTime) || double.IsNaN(deathTime)); time = Clock.RealNow - start)
        {
            shooter.Weapon.Shoot();
            await After.Frame;
            if (double.IsNaN(fallTime) && neck.Position.Y < TestArena.GroundY + MaxFallenNeckHeight)
                fallTime = time;
            if (double.IsNaN(deathTime) && enemy.condition == SCondition.dead)
                deathTime = time;
        }
        return (fallTime, deathTime);
    }

    /// <summary>Fires for half a second in mid-air. Returns how much speed the figure gains, in m/s.</summary>
    public static async Task<float> MeasureRecoil(Template weapon)
    {
        using TestArena arena = new(wallDistance: 90);
        WeaponAimer shooter = WeaponAimer.Add(arena, weapon, static () => new(1000, TestArena.GroundY + 10));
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
        WeaponAimer shooter = WeaponAimer.Add(arena, weapon, () => enemy?.GetLimb("spine1").GetTransform().Position ?? new(1000, TestArena.GroundY + 1.3f));
        enemy = arena.AddEnemy(shooter.Weapon.shootPoint.Position.X + distance, SOrientation.left);
        return (shooter, enemy);
    }
}
