using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Gadgets.Hook;

namespace Mirevale.DevTools.Ropes;

/// <summary>Records the player's figure on ropes, ziplines and gadgets, as strips of twelve frames.</summary>
static class RopeStrips
{
    static readonly Dictionary<string, Func<TestArena, string, Task>> Motions = new()
    {
        ["rope"] = static (arena, file) => RecordCatch(arena, file, "HangingRope"),
        ["chain"] = static (arena, file) => RecordCatch(arena, file, "Chain"),
        ["trapeze"] = static (arena, file) => RecordCatch(arena, file, "Trapeze"),
        ["swings"] = RecordSwings,
        ["zipline"] = RecordZipline,
        ["hook"] = RecordHook,
        ["reeling"] = static (arena, file) => RecordHookSwing(arena, file, reel: -1, beam: null),
        ["beam"] = static (arena, file) => RecordHookSwing(arena, file, reel: 0, beam: new(2, -6)),
        ["jetpack"] = RecordJetpack,
        ["parachute"] = RecordParachute,
    };

    [Command("ropes.strips")]
    static Task RecordAll(string folder) => FrameStrip.RecordAll(folder, Motions, wallDistance: 90);

    /// <summary>Records a figure catching a rope, starting just before the catch.</summary>
    static async Task RecordCatch(TestArena arena, string file, string template)
    {
        SController player = SwingBenchmark.AddPlayer(arena);
        SwingBenchmark.ThrowAtRope(arena, player, template, speed: 12);
        await After.Seconds(0.7f);
        await FrameStrip.Record(file, () => player.GetCurrentRootT().Position + new Vector2(0, 1), viewSize: 3, count: 12, static _ => WaitForRopes(0.1f));
    }

    /// <summary>Records the first three swings on a rope, starting from rest.</summary>
    static async Task RecordSwings(TestArena arena, string file)
    {
        SController player = await SwingBenchmark.Hang(arena);
        await FrameStrip.Record(file, () => player.GetCurrentRootT().Position + new Vector2(0, 1), viewSize: 3.5f, count: 12, async _ =>
        {
            for (double end = Clock.PhysicsNow + 0.65; Clock.PhysicsNow < end; await After.Step)
                SwingBenchmark.KeepSwinging(player);
            await After.FrameEnd;
        });
    }

    static async Task RecordZipline(TestArena arena, string file)
    {
        SController player = ZiplineBenchmark.StartRide(arena);
        await FrameStrip.Record(file, () => player.GetCurrentRootT().Position + new Vector2(0, 1), viewSize: 3, count: 12, static _ => WaitForRopes(0.2f));
    }

    /// <summary>Records a swing on the hook, from the shot to the landing.</summary>
    static async Task RecordHook(TestArena arena, string file)
    {
        SController player = await HookBenchmark.Shoot(arena, 12, 65);
        await FrameStrip.Record(file, () => player.GetCurrentRootT().Position, viewSize: 4, count: 12, async i =>
        {
            if (i == 6)
                player.Ungrab();
            await WaitForRopes(i == 0 ? 0.03f : 0.3f);
        });
    }

    /// <param name="beam">The position of a beam that the rope swings into, relative to the claw.</param>
    static async Task RecordHookSwing(TestArena arena, string file, int reel, Vector2? beam)
    {
        SController player = await HookBenchmark.Shoot(arena, 12, 65);
        HookController hook = Scenes.First<HookController>()!;
        if (beam is { } offset)
            HookBenchmark.AddBeam(arena, hook.Anchors[0].Position + offset);
        hook.ChangeHookLength(reel);
        await FrameStrip.Record(file, () => player.GetCurrentRootT().Position + new Vector2(0, 2), viewSize: 5, count: 12, static _ => WaitForRopes(0.2f));
    }

    /// <summary>Waits for a number of seconds, and then until the ropes have caught up with the hands that hold them.</summary>
    static async Task WaitForRopes(float seconds)
    {
        await After.Seconds(seconds);
        await After.FrameEnd;
    }

    /// <summary>Records a flight with the jetpack, first to the right, then to the left.</summary>
    static async Task RecordJetpack(TestArena arena, string file)
    {
        SController player = arena.AddPlayer(5);
        player.PerformRunJump(new() { jumpAngle = 60, speedPercent = 0.5f });
        GadgetBenchmark.UseGadget("Jetpack", player);
        player.SetTorqueInput(1);
        await FrameStrip.Record(file, () => player.GetCurrentRootT().Position, viewSize: 1.6f, count: 12, async i =>
        {
            await After.Seconds(0.15f);
            if (i == 6)
                player.SetTorqueInput(-1);
        });
    }

    /// <summary>Records the parachute opening during a fast fall.</summary>
    static async Task RecordParachute(TestArena arena, string file)
    {
        SController player = arena.AddPlayer(40);
        player.PerformRunJump(new() { speedPercent = 0.5f });
        await After.Seconds(1);
        GadgetBenchmark.UseGadget("Parachute", player);
        await FrameStrip.Record(file, () => player.GetCurrentRootT().Position + new Vector2(0, 1.2f), viewSize: 3.4f, count: 12, static async i => await After.Seconds(0.1f));
    }
}
