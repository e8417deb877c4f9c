using Mirevale.DevTools.Sandbox;
using Mirevale.LevelObjects.Movers;

namespace Mirevale.DevTools.Ropes;

/// <summary>Measures springs, catapults, moving platforms and pistons.</summary>
static class MoverBenchmark
{
    public static async Task<ReportRow[]> Measure() =>
    [
        .. await MeasureSpring(isEnemy: false), .. await MeasureSpring(isEnemy: true), .. await MeasureCatapult(),
        await MeasurePlatform("lying on", new(0, 4.3f), static ragdoll => ragdoll.GetRootT().Position),
        await MeasurePlatform("hanging from", new(-2.35f, 3), static ragdoll => ragdoll.GetMiddleGrabPoint()),
        .. await MeasurePiston(),
    ];

    /// <summary>Drops a figure onto a spring.</summary>
    static async Task<ReportRow[]> MeasureSpring(bool isEnemy)
    {
        using TestArena arena = new();
        SController figure = isEnemy ? arena.AddEnemy() : arena.AddPlayer(3);
        arena.Spawn("JumpSpring", default);
        if (isEnemy)
            figure.Object.LocalPosition = new(0, 3);
        else
            figure.PerformRunJump(new());
        SceneObject torso = figure.GetCurrentRootT();
        float health = figure.health, minHeight = torso.Position.Y, maxHeight = minHeight, speed = 0;
        for (double end = Clock.PhysicsNow + 3; Clock.PhysicsNow < end; await After.Step)
        {
            (minHeight, maxHeight) = (Math.Min(minHeight, torso.Position.Y), Math.Max(maxHeight, torso.Position.Y));
            speed = Math.Max(speed, figure.physicsController.GetMeanVelocity().Y);
        }
        string label = $"JumpSpring, {(isEnemy ? "an enemy" : "the player")}: ";
        return [ReportRow.CreateWithTolerance(14, label + "launch speed (m/s)", speed), ReportRow.CreateWithTolerance(14, label + "height gained (m)", maxHeight - minHeight), new(label + "health lost", health - figure.health, 0, 0)];
    }

    /// <summary>Drops the player's figure onto the outer half of a catapult.</summary>
    static async Task<ReportRow[]> MeasureCatapult()
    {
        using TestArena arena = new(wallDistance: 90);
        SController player = arena.AddPlayer(2);
        var catapult = arena.Spawn("Catapult", new(2.2f, 0)).Get<Ressort>()!;
        player.PerformRunJump(new());
        await After.True(() => catapult.platformJoint.Motor != null);
        float speed = 0;
        for (double end = Clock.PhysicsNow + 0.5; Clock.PhysicsNow < end || player.physicsController.GetBounds().Low.Y > TestArena.GroundY + 0.1f; await After.Step)
            speed = Math.Max(speed, player.physicsController.GetMeanVelocity().Length());
        return [ReportRow.CreateWithTolerance(17, "Catapult: launch speed (m/s)", speed), ReportRow.CreateWithTolerance(27, "Catapult: distance thrown (m)", player.GetCurrentRootT().Position.X)];
    }

    /// <summary>Measures how far a figure slips on a moving platform. The platform only starts once the figure is lying on it or hanging from its end.</summary>
    static async Task<ReportRow> MeasurePlatform(string action, Vector2 startPosition, Func<SPController, Vector2> getGripPosition)
    {
        using TestArena arena = new(wallDistance: 90);
        SController player = arena.AddPlayer(startPosition.Y);
        var platform = arena.Spawn("MovingPlatform", new(-startPosition.X, 3)).Get<MovingPlatform>()!;
        platform.beforeStartDelay = 4;
        player.PerformRunJump(new());
        await After.Seconds(4);
        Vector2 position = GetPosition();
        float maxOffset = 0;
        for (double end = Clock.PhysicsNow + 12; Clock.PhysicsNow < end; await After.Step)
            maxOffset = Math.Max(maxOffset, Vector2.Distance(GetPosition(), position));
        return new($"MovingPlatform: max slip when {action} it (m)", maxOffset, 0, 0.4);

        Vector2 GetPosition() => getGripPosition(player.physicsController) - platform.Object.Position;
    }

    static async Task<ReportRow[]> MeasurePiston()
    {
        using TestArena arena = new();
        SController player = arena.AddPlayer(2.5f);
        var piston = arena.Spawn("Piston", default).Get<Piston>()!;
        float restHeight = piston.pistonHead.Object.Position.Y, maxExtension = 0;
        player.PerformRunJump(new());
        for (double end = Clock.PhysicsNow + 3; Clock.PhysicsNow < end; await After.Step)
            maxExtension = Math.Max(maxExtension, piston.pistonHead.Object.Position.Y - restHeight);
        return [ReportRow.CreateWithTolerance(3, "Piston: extension (m)", maxExtension)];
    }
}
