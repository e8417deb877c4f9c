using Mirevale.DevTools.Figure;
using Mirevale.Stick.Core;

namespace Mirevale.DevTools.Ropes;

/// <summary>The player with what he hangs on, as strips of twelve pictures.</summary>
static class RopeStrips
{
    static readonly Dictionary<string, Func<Trial, string, Task>> Motions = new()
    {
        ["jetpack"] = Jetpack,
        ["parachute"] = Parachute,
    };

    [Command("ropes.strips")]
    static async Task Take(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach ((string name, Func<Trial, string, Task> take) in Motions)
        {
            using Trial trial = new(wall: 90);
            await take(trial, Path.Combine(folder, $"{name}.png"));
        }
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
