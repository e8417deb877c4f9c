using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Vehicles;

namespace Mirevale.DevTools.Vehicles;

/// <summary>Renders every vehicle with a rider, once for each riding pose.</summary>
static class VehicleSheet
{
    const int Width = 560, Height = 480;   // pixels
    const float Margin = 0.15f, FlightHeight = 2.5f;   // metres
    const float SettleTime = 6;   // seconds; a rider hanging from a helicopter takes a while to stop swinging
    const int Columns = 6;

    [Command("vehicles.sheet")]
    static async Task Render(string file)
    {
        var frames = new List<Texture>();
        foreach (VehicleInfo info in Game.contentManager.VehicleInfos.OrderBy(static info => info.Type))
            if (info.Template.Asset is { } vehicle)
                foreach (VehiclePose pose in vehicle.Sample.Get<Vehicle>()!.Poses)
                    frames.Add(await Capture(vehicle, pose, info.Type == VehicleType.Helicopter_0));
        await FrameStrip.Save(file, frames, Columns);
    }

    static async Task<Texture> Capture(Template template, VehiclePose pose, bool isFlying)
    {
        using TestArena arena = new();
        (Vehicle vehicle, SController rider) = TestDrive.SpawnVehicleWithRider<Vehicle>(arena, template, pose, isFlying ? FlightHeight : 0);
        if (isFlying)
            vehicle.SetKinematic(true);
        await After.Seconds(SettleTime);
        Box bounds = vehicle.GetBounds();
        foreach (ISLimb limb in rider.GetVisibleLimbs().GetLimbs())
            bounds = bounds.Union(limb.GetBounds());
        return FrameStrip.CaptureFrame(bounds.Center, Math.Max(bounds.Size.Y, bounds.Size.X * Height / Width) / 2 + Margin, Width, Height);
    }
}
