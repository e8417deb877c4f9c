using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Vehicles;

namespace Mirevale.DevTools.Vehicles;

/// <summary>Every vehicle with its rider, in each of his poses.</summary>
static class VehicleSheet
{
    /// <summary>In pixels and metres.</summary>
    const int Width = 560, Height = 480;
    const float Margin = 0.15f, FlightHeight = 2.5f;

    /// <summary>Who hangs below a helicopter swings for a while.</summary>
    const float SettleTime = 6;
    const int Columns = 6;

    [Command("vehicles.sheet")]
    static async Task Render(string file)
    {
        var pictures = new List<Texture>();
        foreach (VehicleInfo info in Game.contentManager.VehicleInfos.OrderBy(static info => info.Type))
            if (info.Template.Asset is { } vehicle)
                foreach (VehiclePose pose in vehicle.Sample.Get<Vehicle>()!.Poses)
                    pictures.Add(await Show(vehicle, pose, info.Type == VehicleType.Helicopter_0));
        await FrameStrip.Save(file, pictures, Columns);
    }

    static async Task<Texture> Show(Template template, VehiclePose pose, bool flies)
    {
        using TestArena arena = new();
        (Vehicle vehicle, SController rider) = TestDrive.SpawnVehicleWithRider<Vehicle>(arena, template, pose, flies ? FlightHeight : 0);
        if (flies)
            vehicle.SetKinematic(true);
        await After.Seconds(SettleTime);
        Box seen = vehicle.GetBounds();
        foreach (ISLimb limb in rider.GetVisibleLimbs().GetLimbs())
            seen = seen.Union(limb.GetBounds());
        return FrameStrip.CaptureFrame(seen.Center, Math.Max(seen.Size.Y, seen.Size.X * Height / Width) / 2 + Margin, Width, Height);
    }
}
