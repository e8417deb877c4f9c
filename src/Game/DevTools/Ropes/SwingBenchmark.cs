using Korvo.Ropes;
using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Ropes;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.HandHolds;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.DevTools.Ropes;

/// <summary>Measures how the player's figure catches ropes, chains and trapezes, swings on them, and lets go.</summary>
static class SwingBenchmark
{
    const float ThrowHeight = 4;   // metres
    const float GrabTime = 0.2f;   // seconds a hand may take to close around a rope

    static readonly (string Template, float ThrowSpeed, float FlightDistance)[] Cases =
    [
        ("HangingRope", 12, 13), ("HangingRope", 15, 17),
        ("Chain", 12, 9), ("Chain", 15, 14),
        ("Trapeze", 12, 6.5f), ("Trapeze", 15, 10),
    ];

    public static async Task<ReportRow[]> Measure()
    {
        var rows = new List<ReportRow>();
        foreach ((string template, float throwSpeed, float flightDistance) in Cases)
        {
            SwingResult swing = await MeasureCatch(template, throwSpeed);
            string label = $"{template}, caught at {swing.SpeedBefore:0} m/s: ";
            rows.Add(new(label + "speed at the lowest point (m/s)", swing.MaxSpeed, 0.85 * swing.SpeedBefore, 1.5 * swing.SpeedBefore));
            rows.Add(new(label + "max speed change per step (m/s)", swing.MaxSpeedChange, 0, 3));
            rows.Add(new(label + "max hand gap (m)", swing.MaxGap, 0, 0.03));
            rows.Add(new(label + "max pull on a hand (N)", swing.MaxPull, 0, 1500));
            rows.Add(ReportRow.CreateWithTolerance(flightDistance, label + "flight distance (m)", swing.FlightDistance));
        }
        rows.AddRange(await MeasureSwinging());
        return [.. rows];
    }

    /// <summary>Throws the figure at a rope, and makes it let go once it has swung up to 45 degrees.</summary>
    static async Task<SwingResult> MeasureCatch(string template, float speed)
    {
        using TestArena arena = new(wallDistance: 90);
        SController player = AddPlayer(arena);
        SPController ragdoll = player.physicsController;
        ThrowAtRope(arena, player, template, speed);
        float speedBefore = 0;
        for (double end = Clock.PhysicsNow + 2; !ragdoll.isGrabbing; await After.Step)
        {
            speedBefore = ragdoll.GetRootVelocity().Length();
            if (Clock.PhysicsNow > end)
                return default;
        }
        float maxSpeed = 0;
        float maxSpeedChange = 0;
        float maxGap = 0;
        float lastGap = 0;
        float maxPull = 0;
        (Vector2 velocity, Vector2 anchor, double catchTime) = (ragdoll.GetRootVelocity(), GetAnchor(ragdoll), Clock.PhysicsNow);
        for (; Clock.PhysicsNow < catchTime + 5 && Geometry.AngleOf(ragdoll.GetMiddleGrabPoint() - anchor) is < -45 or > 90 && ragdoll.isGrabbing; await After.Step)
        {
            maxSpeedChange = Math.Max(maxSpeedChange, Vector2.Distance(velocity, ragdoll.GetRootVelocity()));
            velocity = ragdoll.GetRootVelocity();
            maxSpeed = Math.Max(maxSpeed, velocity.Length());
            maxPull = Math.Max(maxPull, ragdoll.grabLimbs.Max(static hand => hand.connectionHJ?.Force.Length() ?? 0));
            float newGap = ragdoll.grabLimbs.Max(GetGap);
            (maxGap, lastGap) = (Math.Max(maxGap, Math.Min(newGap, lastGap)), newGap);
        }
        player.Ungrab();
        await After.True(() => ragdoll.isGrounded);
        return new(speedBefore, maxSpeed, maxSpeedChange, maxGap, maxPull, ragdoll.GetRootT().Position.X - anchor.X);
    }

    /// <summary>Makes the figure swing on a rope for a minute, with perfectly timed key presses.</summary>
    static async Task<ReportRow[]> MeasureSwinging()
    {
        using TestArena arena = new(wallDistance: 90);
        SController player = await Hang(arena);
        SPController ragdoll = player.physicsController;
        List<float> swingAngles = [];
        float maxAngle = 0;
        float maxSpeed = 0;
        int side = 0;
        Vector2 anchor = GetAnchor(ragdoll);
        for (double end = Clock.PhysicsNow + 60; Clock.PhysicsNow < end && ragdoll.isGrabbing; await After.Step)
        {
            KeepSwinging(player);
            maxSpeed = Math.Max(maxSpeed, ragdoll.GetRootVelocity().Length());
            float angle = Geometry.NormalizeAngle(Geometry.AngleOf(ragdoll.GetMiddleGrabPoint() - anchor) + 90);
            if (MathF.Sign(angle) != side)
            {
                if (maxAngle > 15)
                    swingAngles.Add(maxAngle);
                (maxAngle, side) = (0, MathF.Sign(angle));
            }
            maxAngle = Math.Max(maxAngle, MathF.Abs(angle));
        }
        return
        [
            ReportRow.CreateWithTolerance(23, "HangingRope, pumping: first swing (degrees)", swingAngles[0]),
            ReportRow.CreateWithTolerance(51, "HangingRope, pumping: second swing (degrees)", swingAngles[1]),
            ReportRow.CreateWithTolerance(75, "HangingRope, pumping: third swing (degrees)", swingAngles[2]),
            new("HangingRope, pumping for a minute: max speed (m/s)", maxSpeed, 5, 21),
            new("HangingRope, pumping for a minute: hands still holding on", ragdoll.grabLimbs.Count(static hand => hand.state == GrabLimbState.grab), 1, 2),
        ];
    }

    static float GetGap(GrabLimb hand) => Clock.Now > hand.lastGrabTime + GrabTime ? hand.GetGap() : 0;

    /// <summary>Adds a figure that hangs motionless from the lower end of a rope.</summary>
    internal static async Task<SController> Hang(TestArena arena)
    {
        SController player = AddPlayer(arena);
        player.PerformRunJump(new());
        SpawnRope(arena, "HangingRope", player.physicsController.GetMiddleGrabPoint() + new Vector2(0, 5.8f - TestArena.GroundY));
        await After.Seconds(2);
        return player;
    }

    /// <summary>Presses the keys that keep the figure swinging. Call this in every physics step.</summary>
    internal static void KeepSwinging(SController player) => player.SetTorqueInput(player.physicsController.GetRootVelocity().X >= 0 ? 1 : -1);

    internal static SController AddPlayer(TestArena arena)
    {
        SController player = arena.AddPlayer(ThrowHeight);
        SPlayer.instance = player.Get<SPlayer>()!;
        return player;
    }

    /// <summary>Throws the figure at an angle of 40 degrees, so that its hands reach the lower end of the rope.</summary>
    internal static void ThrowAtRope(TestArena arena, SController player, string template, float speed)
    {
        const float angle = 40, time = 0.8f;
        Vector2 offset = Geometry.Direction(angle) * speed * time + Physics.Gravity * time * time / 2;
        SpawnRope(arena, template, new Vector2(0.2f, ThrowHeight + 5.87f) + offset);
        player.PerformRunJump(new() { jumpAngle = angle, speedPercent = speed / player.physicsController.runJumpForce });
    }

    static void SpawnRope(TestArena arena, string template, Vector2 position)
    {
        SceneObject rope = arena.Spawn(template, position);
        rope.Get<VerletRope>()?.DieHeight = 2 * TestArena.GroundY;
        rope.Get<Trapeze>()?.Hold(0);
    }

    static Vector2 GetAnchor(SPController ragdoll) => Array.Find(ragdoll.grabLimbs, static hand => hand.state == GrabLimbState.grab)!.lastGrabObject!.Get<Pendulum>()!.Anchor;
}
