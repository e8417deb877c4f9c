using Mirevale.DevTools.Sandbox;
using Mirevale.LevelObjects.Machines;

namespace Mirevale.DevTools.Hazards;

/// <summary>Measures what machines do to the player's figure.</summary>
static class MachineBenchmark
{
    public static async Task<ReportRow[]> Measure() => [.. await MeasureSaw(), .. await MeasureFan(), .. await MeasureCannon()];

    static async Task<ReportRow[]> MeasureSaw()
    {
        using TestArena arena = new();
        SController player = DropPlayer(arena, height: 4);
        arena.Spawn("CircularSaw", new(0, 0.66f));
        float health = player.health;
        await After.Seconds(3);
        return
        [
            new("CircularSaw: health lost", health - player.health, 5, 40),
            new("CircularSaw: distance thrown (m)", player.GetCurrentRootT().Position.X, 1.5, 6),
        ];
    }

    static async Task<ReportRow[]> MeasureFan()
    {
        using TestArena arena = new();
        SController player = DropPlayer(arena, height: 3);
        arena.Spawn("Fan", default);
        await After.Seconds(2);
        float minHeight = float.MaxValue, maxHeight = 0;
        for (double end = Clock.PhysicsNow + 2; Clock.PhysicsNow < end; await After.Step)
        {
            float height = player.GetCurrentRootT().Position.Y - TestArena.GroundY;
            (minHeight, maxHeight) = (Math.Min(minHeight, height), Math.Max(maxHeight, height));
        }
        return [new("Fan: min hover height (m)", minHeight, 4, 6), new("Fan: max hover height (m)", maxHeight, 5, 7)];
    }

    static async Task<ReportRow[]> MeasureCannon()
    {
        using TestArena arena = new(wallDistance: 90);
        SController player = DropPlayer(arena, TestArena.HipHeight);
        SceneObject torso = player.GetCurrentRootT();
        arena.Spawn("Cannon", new(-6, 0)).Get<Cannon>()!.target = torso;
        float health = player.health, speed = 0;
        for (double end = Clock.PhysicsNow + 2; Clock.PhysicsNow < end; await After.Step)
            speed = Math.Max(speed, torso.Get<Body>()!.Velocity.Length());
        return [new("Cannon: speed after a hit (m/s)", speed, 5, 10), new("Cannon: health lost", health - player.health, 2, 15)];
    }

    /// <summary>Adds the player's figure as a ragdoll at the given height.</summary>
    static SController DropPlayer(TestArena arena, float height)
    {
        SController player = arena.AddPlayer(height);
        player.PerformRunJump(new());
        return player;
    }
}
