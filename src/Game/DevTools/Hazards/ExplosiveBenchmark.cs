using Mirevale.DevTools.Sandbox;
using Mirevale.LevelObjects.Explosives;

namespace Mirevale.DevTools.Hazards;

/// <summary>Measures how explosives affect the player's figure: how far they throw it, and how much health it loses.</summary>
static class ExplosiveBenchmark
{
    static readonly (string Template, float Distance, BlastResult Expected)[] Blasts =
    [
        ("ExplosiveBarrel", 1, new(12.5f, 7.6f, 14, 57)),
        ("ExplosiveBarrel", 3.5f, new(6.5f, 2.1f, 7, 28)),
        ("RadioactiveBarrel", 1, new(22, 22.7f, 36, 24)),
        ("RadioactiveBarrel", 3.5f, new(14.5f, 4.6f, 24, 15.5f)),
        ("FuelTank", 1, new(16.7f, 13.8f, 18.7f, 96)),
        ("FuelTank", 3.5f, new(12.5f, 4.7f, 20.5f, 74)),
        ("ClaymoreMine", 1, new(6, 3.6f, 3.1f, 37)),
        ("FireworkBox", 1, new(4.8f, 2.2f, 2.1f, 15)),
    ];

    public static async Task<ReportRow[]> Measure()
    {
        var rows = new List<ReportRow>();
        foreach ((string template, float distance, BlastResult expected) in Blasts)
        {
            BlastResult blast = await MeasureBlast(template, distance);
            string label = $"{template}, {distance} m away: ";
            rows.Add(ReportRow.CreateWithTolerance(expected.Speed, label + "max speed (m/s)", blast.Speed));
            rows.Add(ReportRow.CreateWithTolerance(expected.Height, label + "max height (m)", blast.Height));
            rows.Add(ReportRow.CreateWithTolerance(expected.Distance, label + "distance thrown (m)", blast.Distance));
            rows.Add(ReportRow.CreateWithTolerance(expected.HealthLost, label + "health lost", blast.HealthLost));
        }
        return [.. rows];
    }

    /// <summary>Detonates an explosive to the left of the player's figure, at the given distance.</summary>
    static async Task<BlastResult> MeasureBlast(string template, float distance)
    {
        using TestArena arena = new(wallDistance: 90);
        SController player = arena.AddPlayer(TestArena.HipHeight);
        SPController ragdoll = player.physicsController;
        var explosive = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Create<Explosive>();
        explosive.Object.Position = new(-distance, TestArena.GroundY - explosive.Get<Collider>()!.Bounds.Low.Y);
        if (explosive is Explosive_FireworkBox box)
            box.rockets.Clear();   // rockets hit the figure at random
        await After.Seconds(0.5f);
        player.PerformRunJump(new());
        explosive.Detonate();
        float health = player.health, speed = 0, height = 0;
        for (double end = Clock.PhysicsNow + 2.5; Clock.PhysicsNow < end || !ragdoll.isGrounded; await After.Step)
        {
            speed = Math.Max(speed, ragdoll.GetMeanVelocity().Length());
            height = Math.Max(height, ragdoll.physicsLimbs.Max(limb => limb.t.Position.Y) - TestArena.GroundY);
        }
        return new(speed, height, ragdoll.GetRootT().Position.X, player.maxHealth - health);
    }
}
