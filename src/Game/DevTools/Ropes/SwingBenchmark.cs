using Korvo.Ropes;
using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Ropes;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.HandHolds;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.DevTools.Ropes;

/// <summary>How the player catches what hangs, swings on it and flies on.</summary>
static class SwingBenchmark
{
    /// <summary>Of the player, when he is thrown.</summary>
    const float ThrowHeight = 4;

    /// <summary>In seconds: as long as a hand may take to close around what it has reached.</summary>
    const float GrabTime = 0.2f;

    static readonly (string Thing, float Thrown, float Flight)[] Cases =
    [
        ("HangingRope", 12, 13), ("HangingRope", 15, 17),
        ("Chain", 12, 9), ("Chain", 15, 14),
        ("Trapeze", 12, 6.5f), ("Trapeze", 15, 10),
    ];

    public static async Task<ReportRow[]> Measure()
    {
        var rows = new List<ReportRow>();
        foreach ((string template, float throwSpeed, float flight) in Cases)
        {
            SwingResult swing = await Catch(template, throwSpeed);
            string what = $"{template}, caught at {swing.SpeedBefore:0} m/s: ";
            rows.Add(new(what + "speed at the lowest point", swing.SpeedAtLowestPoint, 0.85 * swing.SpeedBefore, 1.5 * swing.SpeedBefore));
            rows.Add(new(what + "a step changes it by", swing.MaxSpeedChange, 0, 3));
            rows.Add(new(what + "a hand is off by, in metres", swing.MaxGap, 0, 0.03));
            rows.Add(new(what + "pull on a hand, in newtons", swing.MaxPull, 0, 1500));
            rows.Add(ReportRow.CreateWithTolerance(flight, what + "let go, he lands behind by, in metres", swing.FlightDistance));
        }
        rows.AddRange(await Pump());
        return [.. rows];
    }

    /// <summary>He is thrown at it, and lets go when his rope has come up to 45 degrees.</summary>
    static async Task<SwingResult> Catch(string template, float speed)
    {
        using TestArena arena = new(wall: 90);
        SController player = AddPlayer(arena);
        SPController ragdoll = player.physicsController;
        Throw(arena, player, template, speed);
        float before = 0;
        for (double end = Clock.PhysicsNow + 2; !ragdoll.isGrabbing; await After.Step)
        {
            before = ragdoll.GetRootVelocity().Length();
            if (Clock.PhysicsNow > end)
                return default;
        }
        float below = 0;
        float worst = 0;
        float gap = 0;
        float lastGap = 0;
        float pull = 0;
        (Vector2 velocity, Vector2 top, double caught) = (ragdoll.GetRootVelocity(), GetAnchor(ragdoll), Clock.PhysicsNow);
        for (; Clock.PhysicsNow < caught + 5 && Geometry.AngleOf(ragdoll.GetMiddleGrabPoint() - top) is < -45 or > 90 && ragdoll.isGrabbing; await After.Step)
        {
            worst = Math.Max(worst, Vector2.Distance(velocity, ragdoll.GetRootVelocity()));
            velocity = ragdoll.GetRootVelocity();
            below = Math.Max(below, velocity.Length());
            pull = Math.Max(pull, ragdoll.grabLimbs.Max(static hand => hand.connectionHJ?.Force.Length() ?? 0));
            float newGap = ragdoll.grabLimbs.Max(GetGap);
            (gap, lastGap) = (Math.Max(gap, Math.Min(newGap, lastGap)), newGap);
        }
        player.Ungrab();
        await After.True(() => ragdoll.isGrounded);
        return new(before, below, worst, gap, pull, ragdoll.GetRootT().Position.X - top.X);
    }

    /// <summary>From rest, with the keys in time; then as hard as one can for a minute.</summary>
    static async Task<ReportRow[]> Pump()
    {
        using TestArena arena = new(wall: 90);
        SController player = await Hang(arena);
        SPController ragdoll = player.physicsController;
        List<float> turns = [];
        float highest = 0;
        float fastest = 0;
        int side = 0;
        Vector2 top = GetAnchor(ragdoll);
        for (double end = Clock.PhysicsNow + 60; Clock.PhysicsNow < end && ragdoll.isGrabbing; await After.Step)
        {
            KeepSwinging(player);
            fastest = Math.Max(fastest, ragdoll.GetRootVelocity().Length());
            float angle = Geometry.NormalizeAngle(Geometry.AngleOf(ragdoll.GetMiddleGrabPoint() - top) + 90);
            if (MathF.Sign(angle) != side)
            {
                if (highest > 15)
                    turns.Add(highest);
                (highest, side) = (0, MathF.Sign(angle));
            }
            highest = Math.Max(highest, MathF.Abs(angle));
        }
        return
        [
            ReportRow.CreateWithTolerance(23, "HangingRope, keys in time: the first swing, in degrees", turns[0]),
            ReportRow.CreateWithTolerance(51, "HangingRope, keys in time: the second", turns[1]),
            ReportRow.CreateWithTolerance(75, "HangingRope, keys in time: the third", turns[2]),
            new("HangingRope, a minute of that: never faster than, in m/s", fastest, 5, 21),
            new("HangingRope, a minute of that: hands still on it", ragdoll.grabLimbs.Count(static hand => hand.state == GrabLimbState.grab), 1, 2),
        ];
    }

    static float GetGap(GrabLimb hand) => Clock.Now > hand.lastGrabTime + GrabTime ? hand.GetGap() : 0;

    /// <summary>At rest, on a rope's lower end.</summary>
    internal static async Task<SController> Hang(TestArena arena)
    {
        SController player = AddPlayer(arena);
        player.PerformRunJump(new());
        SpawnRope(arena, "HangingRope", player.physicsController.GetMiddleGrabPoint() + new Vector2(0, 5.8f - TestArena.Depth));
        await After.Seconds(2);
        return player;
    }

    /// <summary>With the keys in time. For every step.</summary>
    internal static void KeepSwinging(SController player) => player.SetTorqueInput(player.physicsController.GetRootVelocity().X >= 0 ? 1 : -1);

    internal static SController AddPlayer(TestArena arena)
    {
        SController player = arena.AddPlayer(ThrowHeight);
        SPlayer.instance = player.Get<SPlayer>()!;
        return player;
    }

    /// <summary>At 40 degrees, so that his hands meet the lower end.</summary>
    internal static void Throw(TestArena arena, SController player, string template, float speed)
    {
        const float angle = 40, time = 0.8f;
        Vector2 offset = Geometry.Direction(angle) * speed * time + Physics.Gravity * time * time / 2;
        SpawnRope(arena, template, new Vector2(0.2f, ThrowHeight + 5.87f) + offset);
        player.PerformRunJump(new() { jumpAngle = angle, speedPercent = speed / player.physicsController.runJumpForce });
    }

    static void SpawnRope(TestArena arena, string template, Vector2 at)
    {
        SceneObject rope = arena.Spawn(template, at);
        rope.Get<VerletRope>()?.DieHeight = 2 * TestArena.Depth;
        rope.Get<Trapeze>()?.Hold(0);
    }

    static Vector2 GetAnchor(SPController ragdoll) => Array.Find(ragdoll.grabLimbs, static hand => hand.state == GrabLimbState.grab)!.lastGrabObject!.Get<Pendulum>()!.Anchor;
}
