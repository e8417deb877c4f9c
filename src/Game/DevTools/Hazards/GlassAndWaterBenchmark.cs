using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Hazards;

/// <summary>Measures how figures fly through glass and float in water.</summary>
static class GlassAndWaterBenchmark
{
    public static async Task<ReportRow[]> Measure() => [await MeasureGlass(), .. await MeasureFloating()];

    static async Task<ReportRow> MeasureGlass()
    {
        using TestArena arena = new(wallDistance: 30);
        SController player = arena.AddPlayer(2);
        arena.Spawn("Glass", new(1.5f, 1.5f));
        player.PerformRunJump(new());
        foreach (SPhysicsLimb limb in player.physicsController.physicsLimbs)
            limb.rb.Velocity = new(10, 0);
        for (double end = Clock.PhysicsNow + 1; Clock.PhysicsNow < end && player.GetCurrentRootT().Position.X < 2.5f;)
            await After.Step;
        return new("Glass, hit at 10 m/s: speed afterwards (m/s)", player.physicsController.GetRootVelocity().X, 8, 10);
    }

    static async Task<ReportRow[]> MeasureFloating()
    {
        const float surface = 4;
        using TestArena arena = new();
        arena.Spawn("Water", new(0, surface / 2));
        SceneObject crate = arena.Spawn("Box", new(-2, surface + 0.5f));
        SController player = arena.AddPlayer(surface + 1);
        player.PerformRunJump(new());
        await After.Seconds(8);
        float waterLevel = TestArena.GroundY + surface;
        return
        [
            ReportRow.CreateWithTolerance(0.2, "Box in water: depth below the surface (m)", waterLevel - crate.Get<Collider>()!.Bounds.Low.Y),
            new("Player in water: height of the head above the surface (m)", player.GetLimb("head").GetBounds().High.Y - waterLevel, 0.1, 0.6),
        ];
    }
}
