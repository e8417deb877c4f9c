using Mirevale.DevTools.Yard;
using Mirevale.Equipment.Gadgets.Hook;

namespace Mirevale.DevTools.Ropes;

/// <summary>The player with what he hangs on, as strips of twelve pictures.</summary>
static class RopeStrips
{
    static readonly Dictionary<string, Func<Trial, string, Task>> Motions = new()
    {
        ["rope"] = static (trial, file) => Catch(trial, file, "HangingRope"),
        ["chain"] = static (trial, file) => Catch(trial, file, "Chain"),
        ["trapeze"] = static (trial, file) => Catch(trial, file, "Trapeze"),
        ["swings"] = Swings,
        ["zipline"] = Zipline,
        ["hook"] = Hook,
        ["reeling"] = static (trial, file) => Swing(trial, file, reel: -1, beam: null),
        ["beam"] = static (trial, file) => Swing(trial, file, reel: 0, beam: new(2, -6)),
        ["jetpack"] = Jetpack,
        ["parachute"] = Parachute,
    };

    [Command("ropes.strips")]
    static Task Take(string folder) => PictureStrip.TakeAll(folder, Motions, wall: 90);

    /// <summary>From just before he has it.</summary>
    static async Task Catch(Trial trial, string file, string thing)
    {
        SController player = SwingTrials.AddPlayer(trial);
        SwingTrials.Throw(trial, player, thing, speed: 12);
        await After.Seconds(0.7f);
        await PictureStrip.Take(file, () => player.GetCurrentRootT().Position + new Vector2(0, 1), reach: 3, pictures: 12, static _ => GoOn(0.1f));
    }

    /// <summary>The first three from rest.</summary>
    static async Task Swings(Trial trial, string file)
    {
        SController player = await SwingTrials.Hang(trial);
        await PictureStrip.Take(file, () => player.GetCurrentRootT().Position + new Vector2(0, 1), reach: 3.5f, pictures: 12, async _ =>
        {
            for (double end = Clock.PhysicsNow + 0.65; Clock.PhysicsNow < end; await After.Step)
                SwingTrials.SwingOn(player);
            await After.FrameEnd;
        });
    }

    static async Task Zipline(Trial trial, string file)
    {
        SController player = ZiplineTrials.RideLine(trial);
        await PictureStrip.Take(file, () => player.GetCurrentRootT().Position + new Vector2(0, 1), reach: 3, pictures: 12, static _ => GoOn(0.2f));
    }

    /// <summary>From the shot until he lands.</summary>
    static async Task Hook(Trial trial, string file)
    {
        SController player = await HookTrials.Shoot(trial, 12, 65);
        await PictureStrip.Take(file, () => player.GetCurrentRootT().Position, reach: 4, pictures: 12, async i =>
        {
            if (i == 6)
                player.Ungrab();
            await GoOn(i == 0 ? 0.03f : 0.3f);
        });
    }

    /// <param name="beam">Seen from the claw: the line is swung against it.</param>
    static async Task Swing(Trial trial, string file, int reel, Vector2? beam)
    {
        SController player = await HookTrials.Shoot(trial, 12, 65);
        HookController hook = Scenes.First<HookController>()!;
        if (beam is { } way)
            HookTrials.AddBeam(trial, hook.Anchors[0].Position + way);
        hook.ChangeHookLength(reel);
        await PictureStrip.Take(file, () => player.GetCurrentRootT().Position + new Vector2(0, 2), reach: 5, pictures: 12, static _ => GoOn(0.2f));
    }

    /// <summary>Until lines have followed the hands that hold them.</summary>
    static async Task GoOn(float seconds)
    {
        await After.Seconds(seconds);
        await After.FrameEnd;
    }

    /// <summary>To the right, then to the left.</summary>
    static async Task Jetpack(Trial trial, string file)
    {
        SController player = trial.AddPlayer(5);
        player.PerformRunJump(new() { jumpAngle = 60, speedPercent = 0.5f });
        GadgetTrials.Use("Jetpack", player);
        player.SetTorqueInput(1);
        await PictureStrip.Take(file, () => player.GetCurrentRootT().Position, reach: 1.6f, pictures: 12, async i =>
        {
            await After.Seconds(0.15f);
            if (i == 6)
                player.SetTorqueInput(-1);
        });
    }

    /// <summary>Opens in a fast fall.</summary>
    static async Task Parachute(Trial trial, string file)
    {
        SController player = trial.AddPlayer(40);
        player.PerformRunJump(new() { speedPercent = 0.5f });
        await After.Seconds(1);
        GadgetTrials.Use("Parachute", player);
        await PictureStrip.Take(file, () => player.GetCurrentRootT().Position + new Vector2(0, 1.2f), reach: 3.4f, pictures: 12, static async i => await After.Seconds(0.1f));
    }
}
