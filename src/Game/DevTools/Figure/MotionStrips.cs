using Mirevale.DevTools.Sandbox;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Figure;

/// <summary>Records the motions that show whether the figure feels alive, as strips of frames.</summary>
static class MotionStrips
{
    static readonly Dictionary<string, Func<TestArena, SOrientation, string, Task>> Motions = new()
    {
        ["run"] = RecordRun,
        ["takeoff"] = RecordTakeOff,
        ["flight"] = RecordFlight,
        ["landing"] = RecordLanding,
        ["crash"] = RecordCrash,
        ["standing"] = RecordStanding,
        ["turning"] = RecordTurning,
        ["gettingup"] = RecordGettingUp,
    };

    /// <summary>Records a single motion, or "all" of them, for a figure facing right and for one facing left.</summary>
    [Command("figure.strips")]
    static async Task Record(string folder, string motion)
    {
        Directory.CreateDirectory(folder);
        foreach ((string name, Func<TestArena, SOrientation, string, Task> record) in Motions)
            foreach (SOrientation facing in new[] { SOrientation.right, SOrientation.left })
                if (motion == name || motion == "all")
                {
                    using TestArena arena = new();
                    await record(arena, facing, Path.Combine(folder, $"{name}-{facing}.png"));
                }
    }

    static async Task RecordRun(TestArena arena, SOrientation facing, string file)
    {
        SController player = arena.AddPlayer(TestArena.HipHeight, facing);
        player.animationController.PlayRunAnimation(0.5f);
        await After.Seconds(1);
        await FrameStrip.Record(file, player, 12, () => After.Seconds(0.05f));
    }

    static async Task RecordTakeOff(TestArena arena, SOrientation facing, string file)
    {
        SController player = arena.AddPlayer(TestArena.HipHeight, facing);
        await After.Seconds(0.5f);
        player.PerformJump(new() { jumpAngle = MirrorAngle(facing, 60) });
        await FrameStrip.Record(file, player, 12, () => After.Seconds(0.05f));
    }

    /// <summary>Records the figure in flight, rotating backwards, drifting, and rotating forwards.</summary>
    static async Task RecordFlight(TestArena arena, SOrientation facing, string file)
    {
        SController player = arena.AddPlayer(TestArena.HipHeight, facing);
        SPlayer.instance = player.Get<SPlayer>()!;
        player.PerformJump(new() { jumpAngle = MirrorAngle(facing, 75) });
        await After.Seconds(0.6f);
        player.SetTorqueInput(-SUtils.ToInt(facing));
        int frameCount = 0;
        await FrameStrip.Record(file, player, 18, () =>
        {
            if (++frameCount is 7 or 11)
                player.SetTorqueInput(frameCount == 7 ? 0 : SUtils.ToInt(facing));
            return After.Seconds(0.08f);
        });
    }

    /// <summary>Records the end of a short flight, after which the figure lands on its feet.</summary>
    static async Task RecordLanding(TestArena arena, SOrientation facing, string file)
    {
        SController player = arena.AddPlayer(TestArena.HipHeight, facing);
        player.PerformRunJump(new() { jumpAngle = MirrorAngle(facing, 60), speedPercent = 0.5f });
        await After.Seconds(1);
        await FrameStrip.Record(file, player, 24, () => After.Seconds(0.07f));
    }

    /// <summary>Records the figure hitting the wall and falling to the ground.</summary>
    static async Task RecordCrash(TestArena arena, SOrientation facing, string file)
    {
        SController player = arena.AddPlayer(TestArena.HipHeight, facing);
        player.PerformJump(new() { jumpAngle = MirrorAngle(facing, 30) });
        await After.True(() => MathF.Abs(player.GetCurrentRootT().Position.X) > TestArena.WallDistance - 1.5f);
        await FrameStrip.Record(file, player, 24, () => After.Seconds(0.07f));
    }

    /// <summary>Records an enemy being pushed, first gently, then hard.</summary>
    static async Task RecordStanding(TestArena arena, SOrientation facing, string file)
    {
        SController enemy = arena.AddEnemy(facing: facing);
        SPhysicsLimb chest = enemy.physicsController.GetPhysicsLimb("spine2")!;
        await After.Seconds(2);
        int frameCount = 0;
        await FrameStrip.Record(file, enemy, 24, () =>
        {
            if (++frameCount is 2 or 12)
                chest.rb.AddForce(new(-SUtils.ToInt(facing) * (frameCount == 2 ? 4 : 20), 0), ForceKind.Impulse);
            return After.Seconds(0.08f);
        });
    }

    /// <summary>Records an enemy turning around and back.</summary>
    static async Task RecordTurning(TestArena arena, SOrientation facing, string file)
    {
        SController enemy = arena.AddEnemy(facing: facing);
        await After.Seconds(2);
        int frameCount = 0;
        await FrameStrip.Record(file, enemy, 24, () =>
        {
            if (++frameCount is 2 or 14)
                enemy.SetOrientation(frameCount == 2 ? SUtils.ToOrientation(-SUtils.ToInt(facing)) : facing);
            return After.Seconds(0.15f);
        });
    }

    static async Task RecordGettingUp(TestArena arena, SOrientation facing, string file)
    {
        SController player = arena.AddPlayer(TestArena.HipHeight, facing);
        player.PerformRunJump(new() { jumpAngle = MirrorAngle(facing, 60), speedPercent = 0.5f });
        await After.Seconds(5);
        player.animationController.Object.Position = new(player.physicsController.GetRootT().Position.X, TestArena.GroundY + FigureSandbox.HipHeight);
        player.animationController.PlayRunIdleAnimation();
        player.lerpController.LerpPhysicsToAnimationIK(player, null);
        await FrameStrip.Record(file, player, 12, () => After.Seconds(0.05f));
    }

    static float MirrorAngle(SOrientation facing, float angle) => facing == SOrientation.right ? angle : 180 - angle;
}
