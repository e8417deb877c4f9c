using Mirevale.DevTools.Sandbox;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Gadgets;

namespace Mirevale.DevTools.Ropes;

/// <summary>Measures how far and how fast gadgets carry the player's figure.</summary>
static class GadgetBenchmark
{
    public static async Task<ReportRow[]> Measure()
    {
        Vector2 climb = await MeasureJetpack(), sinking = await MeasureParachute(steering: 0), glide = await MeasureParachute(steering: 1);
        return
        [
            ReportRow.CreateWithTolerance(15, "Jetpack: height gained (m)", climb.Y), ReportRow.CreateWithTolerance(27, "Jetpack: distance covered (m)", climb.X),
            new("Parachute: sink speed (m/s)", -sinking.Y, 2, 5), ReportRow.CreateWithTolerance(4, "Parachute: glide speed (m/s)", glide.X),
        ];
    }

    /// <summary>Makes the player's figure jump and use a jetpack while steering to the right. Returns the offset from the start to the highest point.</summary>
    static async Task<Vector2> MeasureJetpack()
    {
        using TestArena arena = new(wallDistance: 90);
        SController player = arena.AddPlayer(TestArena.HipHeight);
        Vector2 start = player.GetCurrentRootT().Position;
        player.PerformJump(new() { jumpAngle = 60 });
        await After.True(() => player.State.Value == SCState.physics);
        UseGadget("Jetpack", player);
        player.SetTorqueInput(1);
        await After.True(() => player.physicsController.GetRootVelocity().Y < 0);
        return player.GetCurrentRootT().Position - start;
    }

    /// <summary>Drops the player's figure with a parachute. Returns its average velocity once the parachute has opened.</summary>
    static async Task<Vector2> MeasureParachute(int steering)
    {
        const float seconds = 10;
        using TestArena arena = new(wallDistance: 90);
        SController player = arena.AddPlayer(80);
        player.PerformRunJump(new());
        UseGadget("Parachute", player);
        player.SetTorqueInput(steering);
        await After.Seconds(3);
        Vector2 start = player.GetCurrentRootT().Position;
        await After.Seconds(seconds);
        return (player.GetCurrentRootT().Position - start) / seconds;
    }

    internal static bool UseGadget(string gadget, SController player) => player.Get<SpecialEquipmentHolder>()!.Activate(Assets.Get<GadgetInfo>("Content/GadgetInfos/" + gadget));
}
