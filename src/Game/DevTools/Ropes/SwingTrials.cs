using Korvo.Ropes;
using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Yard;
using Mirevale.Equipment.Ropes;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.HandHolds;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.DevTools.Ropes;

/// <summary>How the player catches what hangs, swings on it and flies on.</summary>
static class SwingTrials
{
    /// <summary>Of the player, when he is thrown.</summary>
    const float Height = 4;

    /// <summary>In seconds: as long as a hand may take to close around what it has reached.</summary>
    const float Closing = 0.2f;

    static readonly (string Thing, float Thrown, float Flight)[] Catches =
    [
        ("HangingRope", 12, 13), ("HangingRope", 15, 17),
        ("Chain", 12, 9), ("Chain", 15, 14),
        ("Trapeze", 12, 6.5f), ("Trapeze", 15, 10),
    ];

    public static async Task<ReportRow[]> Measure()
    {
        var rows = new List<ReportRow>();
        foreach ((string thing, float thrown, float flight) in Catches)
        {
            SwingResult swing = await Catch(thing, thrown);
            string what = $"{thing}, caught at {swing.SpeedBefore:0} m/s: ";
            rows.Add(new(what + "speed at the lowest point", swing.SpeedBelow, 0.85 * swing.SpeedBefore, 1.5 * swing.SpeedBefore));
            rows.Add(new(what + "a step changes it by", swing.WorstStep, 0, 3));
            rows.Add(new(what + "a hand is off by, in metres", swing.WidestGap, 0, 0.03));
            rows.Add(new(what + "pull on a hand, in newtons", swing.Pull, 0, 1500));
            rows.Add(ReportRow.About(flight, what + "let go, he lands behind by, in metres", swing.Flight));
        }
        rows.AddRange(await Pump());
        return [.. rows];
    }

    /// <summary>He is thrown at it, and lets go when his rope has come up to 45 degrees.</summary>
    static async Task<SwingResult> Catch(string thing, float speed)
    {
        using Trial trial = new(wall: 90);
        SController player = AddPlayer(trial);
        SPController ragdoll = player.physicsController;
        Throw(trial, player, thing, speed);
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
        (Vector2 velocity, Vector2 top, double caught) = (ragdoll.GetRootVelocity(), Anchor(ragdoll), Clock.PhysicsNow);
        for (; Clock.PhysicsNow < caught + 5 && Geometry.AngleOf(ragdoll.GetMiddleGrabPoint() - top) is < -45 or > 90 && ragdoll.isGrabbing; await After.Step)
        {
            worst = Math.Max(worst, Vector2.Distance(velocity, ragdoll.GetRootVelocity()));
            velocity = ragdoll.GetRootVelocity();
            below = Math.Max(below, velocity.Length());
            pull = Math.Max(pull, ragdoll.grabLimbs.Max(static hand => hand.connectionHJ?.Force.Length() ?? 0));
            float newGap = ragdoll.grabLimbs.Max(GapOf);
            (gap, lastGap) = (Math.Max(gap, Math.Min(newGap, lastGap)), newGap);
        }
        player.Ungrab();
        await After.True(() => ragdoll.isGrounded);
        return new(before, below, worst, gap, pull, ragdoll.GetRootT().Position.X - top.X);
    }

    /// <summary>From rest, with the keys in time; then as hard as one can for a minute.</summary>
    static async Task<ReportRow[]> Pump()
    {
        using Trial trial = new(wall: 90);
        SController player = await Hang(trial);
        SPController ragdoll = player.physicsController;
        List<float> turns = [];
        float highest = 0;
        float fastest = 0;
        int side = 0;
        Vector2 top = Anchor(ragdoll);
        for (double end = Clock.PhysicsNow + 60; Clock.PhysicsNow < end && ragdoll.isGrabbing; await After.Step)
        {
            SwingOn(player);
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
            ReportRow.About(23, "HangingRope, keys in time: the first swing, in degrees", turns[0]),
            ReportRow.About(51, "HangingRope, keys in time: the second", turns[1]),
            ReportRow.About(75, "HangingRope, keys in time: the third", turns[2]),
            new("HangingRope, a minute of that: never faster than, in m/s", fastest, 5, 21),
            new("HangingRope, a minute of that: hands still on it", ragdoll.grabLimbs.Count(static hand => hand.state == GrabLimbState.grab), 1, 2),
        ];
    }

    static float GapOf(GrabLimb hand) => Clock.Now > hand.lastGrabTime + Closing ? hand.Gap() : 0;

    /// <summary>At rest, on a rope's lower end.</summary>
    internal static async Task<SController> Hang(Trial trial)
    {
        SController player = AddPlayer(trial);
        player.PerformRunJump(new());
        Put(trial, "HangingRope", player.physicsController.GetMiddleGrabPoint() + new Vector2(0, 5.8f - Trial.Depth));
        await After.Seconds(2);
        return player;
    }

    /// <summary>With the keys in time. For every step.</summary>
    internal static void SwingOn(SController player) => player.SetTorqueInput(player.physicsController.GetRootVelocity().X >= 0 ? 1 : -1);

    internal static SController AddPlayer(Trial trial)
    {
        SController player = trial.AddPlayer(Height);
        SPlayer.instance = player.Get<SPlayer>()!;
        return player;
    }

    /// <summary>At 40 degrees, so that his hands meet the lower end.</summary>
    internal static void Throw(Trial trial, SController player, string thing, float speed)
    {
        const float angle = 40, time = 0.8f;
        Vector2 way = Geometry.Direction(angle) * speed * time + Physics.Gravity * time * time / 2;
        Put(trial, thing, new Vector2(0.2f, Height + 5.87f) + way);
        player.PerformRunJump(new() { jumpAngle = angle, speedPercent = speed / player.physicsController.runJumpForce });
    }

    static void Put(Trial trial, string thing, Vector2 at)
    {
        SceneObject put = trial.Put(thing, at);
        put.Get<VerletRope>()?.DieHeight = 2 * Trial.Depth;
        put.Get<Trapeze>()?.Hold(0);
    }

    static Vector2 Anchor(SPController ragdoll) => Array.Find(ragdoll.grabLimbs, static hand => hand.state == GrabLimbState.grab)!.lastGrabObject!.Get<Pendulum>()!.Anchor;
}
