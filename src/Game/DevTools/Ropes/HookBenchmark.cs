using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Gadgets.Hook;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Ropes;

/// <summary>Measures how far the hook throws a figure, and how smoothly. The figure fires the hook half a second after a jump at full speed, and lets go of the rope on the way up.</summary>
static class HookBenchmark
{
    const float ShotDelay = 0.5f,   // seconds
        ReleaseAngle = 40;   // degrees

    /// <summary>For each case, the target's distance and angle from the hands, whether to reel in the rope, and how far the figure should fly.</summary>
    static readonly (float Distance, float Angle, int Reel, float ExpectedDistance)[] Cases =
    [
        (6, 90, 0, 23), (8, 55, 0, 28), (12, 75, 0, 28), (12, 55, 0, 31), (12, 55, -1, 35), (16, 55, 0, 34),
    ];

    public static async Task<ReportRow[]> Measure()
    {
        var rows = new List<ReportRow>();
        foreach ((float distance, float angle, int reel, float expectedDistance) in Cases)
            rows.AddRange(await MeasureSwing(distance, angle, reel, expectedDistance));
        return [.. rows];
    }

    static async Task<ReportRow[]> MeasureSwing(float distance, float angle, int reel, float expectedDistance)
    {
        using TestArena arena = new(wallDistance: 90);
        SController player = await Shoot(arena, distance, angle);
        SPController ragdoll = player.physicsController;
        HookController hook = Scenes.First<HookController>()!;
        await After.True(() => hook.IsActive);
        float energy = GetEnergy(ragdoll), lostSpeed = 0, maxSpeedChange = 0, maxGap = 0;
        Vector2 previousVelocity = ragdoll.GetMeanVelocity();
        for (; player.physicsController.isGrabbing; await After.Step)
        {
            hook.ChangeHookLength(reel);
            Vector2 velocity = ragdoll.GetMeanVelocity();
            maxSpeedChange = Math.Max(maxSpeedChange, Math.Abs(velocity.Length() - previousVelocity.Length()));
            previousVelocity = velocity;
            maxGap = Math.Max(maxGap, ragdoll.grabLimbs.Max(static hand => hand.GetGap()));
            float swingAngle = Geometry.AngleOf(hook.Pendulum.Object.Position - hook.Pendulum.Anchor) + 90;
            if (swingAngle < 0)
                lostSpeed = 12 - 12 * MathF.Sqrt(GetEnergy(ragdoll) / energy);
            if (swingAngle > ReleaseAngle && velocity.Y > 0)
                player.Ungrab();
        }
        await After.True(() => ragdoll.isGrounded);
        string label = $"Hook, {distance} m, {angle}°{(reel < 0 ? ", reeling in" : "")}: ";
        return
        [
            ReportRow.CreateWithTolerance(expectedDistance, label + "distance thrown (m)", ragdoll.GetRootT().Position.X),
            new(label + "loss from 12 m/s at the bottom", lostSpeed, -12, 1),
            new(label + "max speed change per step (m/s)", maxSpeedChange, 0, 0.9),
            new(label + "max hand gap (m)", maxGap, 0, 0.03),
        ];
    }

    internal static async Task<SController> Shoot(TestArena arena, float distance, float angle)
    {
        SController player = arena.AddPlayer(TestArena.HipHeight);
        SPlayer.instance = player.Get<SPlayer>()!;
        player.PerformRunJump(new() { jumpAngle = 45, speedPercent = 1 });
        await After.Seconds(ShotDelay);
        AddBeam(arena, player.physicsController.GetMiddleGrabPoint() + Geometry.Direction(angle) * (distance + 0.5f));
        await After.True(() => GadgetBenchmark.UseGadget("Hook", player));   // retries, because the hook can miss such a small beam at first
        return player;
    }

    internal static void AddBeam(TestArena arena, Vector2 position) =>
        arena.Add(new SceneObject("beam", layer: "ground") { new Collider(Shape.Box(1, 1)), LevelParts.CreatePicture("Ropes/ropes#beam", 0) }).Position = position;

    /// <summary>Returns the kinetic and potential energy per kilogram.</summary>
    static float GetEnergy(SPController ragdoll) => ragdoll.GetMeanVelocity().LengthSquared() / 2 - Physics.Gravity.Y * (ragdoll.GetRootT().Position.Y - TestArena.GroundY);
}
