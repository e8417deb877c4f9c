using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Ziplines;

namespace Mirevale.DevTools.Ropes;

/// <summary>How ziplines catch, carry and drop.</summary>
static class ZiplineBenchmark
{
    const float Height = 12;

    public static async Task<ReportRow[]> Measure() => [.. await RideLine(), .. await RidePosts()];

    static async Task<ReportRow[]> RideLine()
    {
        using TestArena arena = new(wall: 90);
        NewZipline line = PutLine(arena);
        SPController ragdoll = Throw(arena);
        await After.True(() => line.attached);
        double caught = Clock.PhysicsNow;
        float gap = 0, left = 0;
        for (; line.attached && Clock.PhysicsNow < caught + 5; await After.Step)
            (gap, left) = (Math.Max(gap, ragdoll.GetGap()), Vector2.Distance(line.end.linePoint, line.line_rend.Points[1]));
        return
        [
            new("Zipline: carries him for, in seconds", Clock.PhysicsNow - caught, 1.8, 2.5),
            new("Zipline: drops him before its end by, in metres", left, 0.4, 0.9),
            ReportRow.CreateWithTolerance(10, "Zipline: he leaves with, in m/s", ragdoll.GetMeanVelocity().Length()),
            new("Zipline: a joint gapes at most, in metres", gap, 0, 0.03),
        ];
    }

    static async Task<ReportRow[]> RidePosts()
    {
        using TestArena arena = new(wall: 90);
        var line = arena.Spawn("PostLine", new(-1.4f, Height - 5.1f)).Get<Zipline>()!;
        SPController ragdoll = Throw(arena);
        await After.True(() => ragdoll.isGrabbing);
        float gap = 0, kept = 1;
        foreach (Vector2 post in line.Posts[1..^1])
        {
            float before = 0;
            for (; line.Object.ToLocal(line.ziplineWalker.Object.Position).X < post.X; await After.Step)
                (before, gap) = (ragdoll.GetMeanVelocity().Length(), Math.Max(gap, ragdoll.GetGap()));
            await After.Seconds(0.1f);
            kept = Math.Min(kept, ragdoll.GetMeanVelocity().Length() / before);
        }
        return [new("PostLine: past a post he keeps of his speed", kept, 0.8, 1), new("PostLine: a joint gapes at most, in metres", gap, 0, 0.05)];
    }

    /// <summary>He is about to catch it.</summary>
    internal static SController RideLine(TestArena arena)
    {
        PutLine(arena);
        return Throw(arena).Controller;
    }

    static NewZipline PutLine(TestArena arena) => arena.Spawn("Zipline", new(-1.4f, Height - 2.8f)).Get<NewZipline>()!;

    /// <summary>Off to the right, his hands at the height of the line.</summary>
    static SPController Throw(TestArena arena)
    {
        SController player = arena.AddPlayer(Height);
        SPlayer.instance = player.Get<SPlayer>()!;
        player.PerformRunJump(new());
        foreach (SPhysicsLimb limb in player.physicsController.physicsLimbs)
            limb.rb.Velocity = new(12, 2);
        return player.physicsController;
    }
}
