using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Gadgets.Hook;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Ropes;

/// <summary>How far the hook throws, and how gently it takes hold. Half a second after a full throw he shoots it at a rock, and lets go while he rises.</summary>
static class HookBenchmark
{
    const float ShotDelay = 0.5f, ReleaseAngle = 40;

    /// <summary>Where the rock is, seen from his hands, whether he reels in, and how far from where he jumped he is to land.</summary>
    static readonly (float Distance, float Angle, int Reel, float Lands)[] Cases =
    [
        (6, 90, 0, 23), (8, 55, 0, 28), (12, 75, 0, 28), (12, 55, 0, 31), (12, 55, -1, 35), (16, 55, 0, 34),
    ];

    public static async Task<ReportRow[]> Measure()
    {
        var rows = new List<ReportRow>();
        foreach ((float distance, float angle, int reel, float expectedDistance) in Cases)
            rows.AddRange(await Swing(distance, angle, reel, expectedDistance));
        return [.. rows];
    }

    static async Task<ReportRow[]> Swing(float distance, float angle, int reel, float expectedDistance)
    {
        using TestArena arena = new(wall: 90);
        SController player = await Shoot(arena, distance, angle);
        SPController ragdoll = player.physicsController;
        HookController hook = Scenes.First<HookController>()!;
        await After.True(() => hook.IsActive);
        float energy = GetEnergy(ragdoll), lostSpeed = 0, jolt = 0, gap = 0;
        Vector2 before = ragdoll.GetMeanVelocity();
        for (; player.physicsController.isGrabbing; await After.Step)
        {
            hook.ChangeHookLength(reel);
            Vector2 velocity = ragdoll.GetMeanVelocity();
            jolt = Math.Max(jolt, Math.Abs(velocity.Length() - before.Length()));
            before = velocity;
            gap = Math.Max(gap, ragdoll.grabLimbs.Max(static hand => hand.GetGap()));
            float swingAngle = Geometry.AngleOf(hook.Pendulum.Object.Position - hook.Pendulum.Anchor) + 90;
            if (swingAngle < 0)
                lostSpeed = 12 - 12 * MathF.Sqrt(GetEnergy(ragdoll) / energy);
            if (swingAngle > ReleaseAngle && velocity.Y > 0)
                player.Ungrab();
        }
        await After.True(() => ragdoll.isGrounded);
        string what = $"Hook, {distance} away at {angle} degrees{(reel < 0 ? ", reeled in" : "")}: ";
        return
        [
            ReportRow.CreateWithTolerance(expectedDistance, what + "he lands, in metres", ragdoll.GetRootT().Position.X),
            new(what + "of 12 m/s lost below it", lostSpeed, -12, 1),
            new(what + "worst step, in m/s", jolt, 0, 0.9),
            new(what + "widest joint, in metres", gap, 0, 0.03),
        ];
    }

    internal static async Task<SController> Shoot(TestArena arena, float distance, float angle)
    {
        SController player = arena.AddPlayer(TestArena.HipHeight);
        SPlayer.instance = player.Get<SPlayer>()!;
        player.PerformRunJump(new() { jumpAngle = 45, speedPercent = 1 });
        await After.Seconds(ShotDelay);
        AddBeam(arena, player.physicsController.GetMiddleGrabPoint() + Geometry.Direction(angle) * (distance + 0.5f));
        await After.True(() => GadgetBenchmark.UseGadget("Hook", player));   // it may look past so small a beam for a moment
        return player;
    }

    internal static void AddBeam(TestArena arena, Vector2 at) =>
        arena.Add(new SceneObject("beam", layer: "ground") { new Collider(Shape.Box(1, 1)), LevelParts.Picture("Ropes/ropes#beam", 0) }).Position = at;

    /// <summary>Of each kilogram.</summary>
    static float GetEnergy(SPController ragdoll) => ragdoll.GetMeanVelocity().LengthSquared() / 2 - Physics.Gravity.Y * (ragdoll.GetRootT().Position.Y - TestArena.Depth);
}
