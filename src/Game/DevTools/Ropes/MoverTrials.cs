using Mirevale.DevTools.Yard;
using Mirevale.LevelObjects.Movers;

namespace Mirevale.DevTools.Ropes;

/// <summary>How springs and catapults throw, and how platforms and pistons carry.</summary>
static class MoverTrials
{
    public static async Task<ReportRow[]> Measure() =>
    [
        .. await Leap(isEnemy: false), .. await Leap(isEnemy: true), .. await Catapult(),
        await Ride("lies on", new(0, 4.3f), static ragdoll => ragdoll.GetRootT().Position),
        await Ride("hangs on", new(-2.35f, 3), static ragdoll => ragdoll.GetMiddleGrabPoint()),
        .. await PushOut(),
    ];

    /// <summary>He falls onto the spring.</summary>
    static async Task<ReportRow[]> Leap(bool isEnemy)
    {
        using Trial trial = new();
        SController figure = isEnemy ? trial.AddEnemy() : trial.AddPlayer(3);
        trial.Put("JumpSpring", default);
        if (isEnemy)
            figure.Object.LocalPosition = new(0, 3);
        else
            figure.PerformRunJump(new());
        SceneObject hip = figure.GetCurrentRootT();
        float health = figure.health, low = hip.Position.Y, high = low, speed = 0;
        for (double end = Clock.PhysicsNow + 3; Clock.PhysicsNow < end; await After.Step)
        {
            (low, high) = (Math.Min(low, hip.Position.Y), Math.Max(high, hip.Position.Y));
            speed = Math.Max(speed, figure.physicsController.GetMeanVelocity().Y);
        }
        string who = $"JumpSpring, {(isEnemy ? "an enemy" : "the player")}: ";
        return [ReportRow.About(14, who + "thrown with, in m/s", speed), ReportRow.About(14, who + "rises by, in metres", high - low), new(who + "loses health", health - figure.health, 0, 0)];
    }

    /// <summary>He comes down on its outer half.</summary>
    static async Task<ReportRow[]> Catapult()
    {
        using Trial trial = new(wall: 90);
        SController player = trial.AddPlayer(2);
        var catapult = trial.Put("Catapult", new(2.2f, 0)).Get<Ressort>()!;
        player.PerformRunJump(new());
        await After.True(() => catapult.platformJoint.Motor != null);
        float speed = 0;
        for (double end = Clock.PhysicsNow + 0.5; Clock.PhysicsNow < end || player.physicsController.GetBounds().Low.Y > Trial.Depth + 0.1f; await After.Step)
            speed = Math.Max(speed, player.physicsController.GetMeanVelocity().Length());
        return [ReportRow.About(17, "Catapult: throws with, in m/s", speed), ReportRow.About(27, "Catapult: he lands further by, in metres", player.GetCurrentRootT().Position.X)];
    }

    /// <summary>The platform waits until he lies on it, or hangs on its end.</summary>
    static async Task<ReportRow> Ride(string how, Vector2 from, Func<SPController, Vector2> hold)
    {
        using Trial trial = new(wall: 90);
        SController player = trial.AddPlayer(from.Y);
        var platform = trial.Put("MovingPlatform", new(-from.X, 3)).Get<MovingPlatform>()!;
        platform.beforeStartDelay = 4;
        player.PerformRunJump(new());
        await After.Seconds(4);
        Vector2 place = Place();
        float strayed = 0;
        for (double end = Clock.PhysicsNow + 12; Clock.PhysicsNow < end; await After.Step)
            strayed = Math.Max(strayed, Vector2.Distance(Place(), place));
        return new($"MovingPlatform: whoever {how} it strays by, in metres", strayed, 0, 0.4);

        Vector2 Place() => hold(player.physicsController) - platform.Object.Position;
    }

    static async Task<ReportRow[]> PushOut()
    {
        using Trial trial = new();
        SController player = trial.AddPlayer(2.5f);
        var piston = trial.Put("Piston", default).Get<Piston>()!;
        float rest = piston.pistonHead.Object.Position.Y, most = 0;
        player.PerformRunJump(new());
        for (double end = Clock.PhysicsNow + 3; Clock.PhysicsNow < end; await After.Step)
            most = Math.Max(most, piston.pistonHead.Object.Position.Y - rest);
        return [ReportRow.About(3, "Piston: its head comes out by, in metres", most)];
    }
}
