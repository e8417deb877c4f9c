using Mirevale.DevTools.Yard;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Figure;

/// <summary>The motions that show whether the figure feels alive, as strips.</summary>
static class MotionStrips
{
    static readonly Dictionary<string, Func<Trial, SOrientation, string, Task>> Motions = new()
    {
        ["run"] = Run,
        ["takeoff"] = TakeOff,
        ["flight"] = Flight,
        ["landing"] = Landing,
        ["crash"] = Crash,
        ["standing"] = Standing,
        ["turning"] = Turning,
        ["gettingup"] = GettingUp,
    };

    /// <summary>One motion or all of them, to the right and to the left.</summary>
    [Command("strips")]
    static async Task Take(string folder, string motion)
    {
        Directory.CreateDirectory(folder);
        foreach ((string name, Func<Trial, SOrientation, string, Task> take) in Motions)
            foreach (SOrientation side in new[] { SOrientation.right, SOrientation.left })
                if (motion == name || motion == "all")
                {
                    using Trial trial = new();
                    await take(trial, side, Path.Combine(folder, $"{name}-{side}.png"));
                }
    }

    static async Task Run(Trial trial, SOrientation side, string file)
    {
        SController player = trial.AddPlayer(Trial.HipHeight, side);
        player.animationController.PlayRunAnimation(0.5f);
        await After.Seconds(1);
        await PictureStrip.Take(file, player, 12, () => After.Seconds(0.05f));
    }

    static async Task TakeOff(Trial trial, SOrientation side, string file)
    {
        SController player = trial.AddPlayer(Trial.HipHeight, side);
        await After.Seconds(0.5f);
        player.PerformJump(new() { jumpAngle = Forward(side, 60) });
        await PictureStrip.Take(file, player, 12, () => After.Seconds(0.05f));
    }

    /// <summary>Turns backwards, lets itself drift, turns forwards.</summary>
    static async Task Flight(Trial trial, SOrientation side, string file)
    {
        SController player = trial.AddPlayer(Trial.HipHeight, side);
        SPlayer.instance = player.Get<SPlayer>()!;
        player.PerformJump(new() { jumpAngle = Forward(side, 75) });
        await After.Seconds(0.6f);
        player.SetTorqueInput(-SUtils.ToInt(side));
        int taken = 0;
        await PictureStrip.Take(file, player, 18, () =>
        {
            if (++taken is 7 or 11)
                player.SetTorqueInput(taken == 7 ? 0 : SUtils.ToInt(side));
            return After.Seconds(0.08f);
        });
    }

    /// <summary>A short flight that ends on the feet.</summary>
    static async Task Landing(Trial trial, SOrientation side, string file)
    {
        SController player = trial.AddPlayer(Trial.HipHeight, side);
        player.PerformRunJump(new() { jumpAngle = Forward(side, 60), speedPercent = 0.5f });
        await After.Seconds(1);
        await PictureStrip.Take(file, player, 24, () => After.Seconds(0.07f));
    }

    /// <summary>Into the wall and down to the ground.</summary>
    static async Task Crash(Trial trial, SOrientation side, string file)
    {
        SController player = trial.AddPlayer(Trial.HipHeight, side);
        player.PerformJump(new() { jumpAngle = Forward(side, 30) });
        await After.True(() => MathF.Abs(player.GetCurrentRootT().Position.X) > Trial.Wall - 1.5f);
        await PictureStrip.Take(file, player, 24, () => After.Seconds(0.07f));
    }

    /// <summary>Breathes, is pushed a little, then hard.</summary>
    static async Task Standing(Trial trial, SOrientation side, string file)
    {
        SController enemy = trial.AddEnemy(side: side);
        SPhysicsLimb chest = enemy.physicsController.GetPhysicsLimb("spine2")!;
        await After.Seconds(2);
        int taken = 0;
        await PictureStrip.Take(file, enemy, 24, () =>
        {
            if (++taken is 2 or 12)
                chest.rb.AddForce(new(-SUtils.ToInt(side) * (taken == 2 ? 4 : 20), 0), ForceKind.Impulse);
            return After.Seconds(0.08f);
        });
    }

    /// <summary>An enemy that stands looks the other way, and back.</summary>
    static async Task Turning(Trial trial, SOrientation side, string file)
    {
        SController enemy = trial.AddEnemy(side: side);
        await After.Seconds(2);
        int taken = 0;
        await PictureStrip.Take(file, enemy, 24, () =>
        {
            if (++taken is 2 or 14)
                enemy.SetOrientation(taken == 2 ? SUtils.ToOrientation(-SUtils.ToInt(side)) : side);
            return After.Seconds(0.15f);
        });
    }

    static async Task GettingUp(Trial trial, SOrientation side, string file)
    {
        SController player = trial.AddPlayer(Trial.HipHeight, side);
        player.PerformRunJump(new() { jumpAngle = Forward(side, 60), speedPercent = 0.5f });
        await After.Seconds(5);
        player.animationController.Object.Position = new(player.physicsController.GetRootT().Position.X, Trial.Depth + FigureYard.HipHeight);
        player.animationController.PlayRunIdleAnimation();
        player.lerpController.LerpPhysicsToAnimationIK(player, null);
        await PictureStrip.Take(file, player, 12, () => After.Seconds(0.05f));
    }

    static float Forward(SOrientation side, float angle) => side == SOrientation.right ? angle : 180 - angle;
}
