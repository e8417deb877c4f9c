using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Ziplines;

namespace Mirevale.DevTools.Ropes;

/// <summary>Measures how ziplines catch, carry and drop the player's figure.</summary>
static class ZiplineBenchmark
{
    const float Height = 12;   // metres

    public static async Task<ReportRow[]> Measure() => [.. await MeasureZipline(), .. await MeasurePostLine()];

    static async Task<ReportRow[]> MeasureZipline()
    {
        using TestArena arena = new(wallDistance: 90);
        NewZipline line = SpawnLine(arena);
        SPController ragdoll = ThrowAtZipline(arena);
        await After.True(() => line.attached);
        double catchTime = Clock.PhysicsNow;
        float maxGap = 0, remainingDistance = 0;
        for (; line.attached && Clock.PhysicsNow < catchTime + 5; await After.Step)
            (maxGap, remainingDistance) = (Math.Max(maxGap, ragdoll.GetGap()), Vector2.Distance(line.end.linePoint, line.line_rend.Points[1]));
        return
        [
            new("Zipline: ride time (s)", Clock.PhysicsNow - catchTime, 1.8, 2.5),
            new("Zipline: distance left after dropping the player (m)", remainingDistance, 0.4, 0.9),
            ReportRow.CreateWithTolerance(10, "Zipline: speed when dropping the player (m/s)", ragdoll.GetMeanVelocity().Length()),
            new("Zipline: max joint gap (m)", maxGap, 0, 0.03),
        ];
    }

    static async Task<ReportRow[]> MeasurePostLine()
    {
        using TestArena arena = new(wallDistance: 90);
        var line = arena.Spawn("PostLine", new(-1.4f, Height - 5.1f)).Get<Zipline>()!;
        SPController ragdoll = ThrowAtZipline(arena);
        await After.True(() => ragdoll.isGrabbing);
        float maxGap = 0, minSpeedRatio = 1;
        foreach (Vector2 post in line.Posts[1..^1])
        {
            float speedBefore = 0;
            for (; line.Object.ToLocal(line.ziplineWalker.Object.Position).X < post.X; await After.Step)
                (speedBefore, maxGap) = (ragdoll.GetMeanVelocity().Length(), Math.Max(maxGap, ragdoll.GetGap()));
            await After.Seconds(0.1f);
            minSpeedRatio = Math.Min(minSpeedRatio, ragdoll.GetMeanVelocity().Length() / speedBefore);
        }
        return [new("PostLine: min fraction of speed kept at a post", minSpeedRatio, 0.8, 1), new("PostLine: max joint gap (m)", maxGap, 0, 0.05)];
    }

    /// <summary>Adds a zipline and a figure that is about to catch it.</summary>
    internal static SController StartRide(TestArena arena)
    {
        SpawnLine(arena);
        return ThrowAtZipline(arena).Controller;
    }

    static NewZipline SpawnLine(TestArena arena) => arena.Spawn("Zipline", new(-1.4f, Height - 2.8f)).Get<NewZipline>()!;

    /// <summary>Throws a figure to the right, with its hands at the zipline's height.</summary>
    static SPController ThrowAtZipline(TestArena arena)
    {
        SController player = arena.AddPlayer(Height);
        SPlayer.instance = player.Get<SPlayer>()!;
        player.PerformRunJump(new());
        foreach (SPhysicsLimb limb in player.physicsController.physicsLimbs)
            limb.rb.Velocity = new(12, 2);
        return player.physicsController;
    }
}
