using System.Globalization;
using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.DevTools.Vehicles;

/// <summary>Measures how each vehicle drives. No two vehicles should be alike.</summary>
static class VehicleReport
{
    static readonly string[] Columns = ["to 5 m/s", "to top", "top speed", "max pitch", "stop time", "max lean", "max gap", "upright", "air spin", "thrown at", "flight"];

    [Command("vehicles.report")]
    static async Task LogReport()
    {
        var lines = new List<string> { FormatLine("", Columns) };
        foreach (CarFile car in Assets.Paths<CarFile>("Vehicles/Cars").Select(static path => Assets.Get<CarFile>(path)!))
            lines.Add(FormatLine(car.Name, await Measure(car.Name)));
        EngineLog.Info($"Vehicle measurements:\n{string.Join('\n', lines)}");
    }

    static async Task<string[]> Measure(string car)
    {
        DriveResult drive = await CarBenchmark.MeasureDriving(car);
        HillsResult hills = await CarBenchmark.MeasureHills(car);
        float airRotation = await CarBenchmark.MeasureAirRotation(car);
        (float speed, float distance) = await CarBenchmark.FindMinThrowSpeed(car);
        return
        [
            FormatCell(drive.TimeTo5, "0.0 s"), FormatCell(drive.TimeToTopSpeed, "0.0 s"), FormatCell(drive.TopSpeed, "0.0 m/s"), FormatCell(drive.MaxPitch, "0°"), FormatCell(drive.StopTime, "0.0 s"),
            FormatCell(hills.MaxLean, "0°"), FormatCell(hills.MaxGap * 100, "0.0 cm"), hills.IsUpright ? "yes" : "no", FormatCell(airRotation, "0°"), FormatCell(speed, "0 m/s"), FormatCell(distance, "0.0 m"),
        ];
    }

    static string FormatLine(string name, IEnumerable<string> cells) => $"{name,-16}{string.Concat(cells.Select(static cell => cell.PadLeft(11)))}";

    static string FormatCell(double value, string format) => double.IsFinite(value) ? value.ToString(format, CultureInfo.InvariantCulture) : "never";
}
