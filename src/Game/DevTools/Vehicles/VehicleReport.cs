using System.Globalization;
using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.DevTools.Vehicles;

/// <summary>How each vehicle drives, a line for each. No two may be alike.</summary>
static class VehicleReport
{
    static readonly string[] Columns = ["to 5", "to top", "top", "rears", "stops in", "leans", "gapes", "stays on", "turns", "throws at", "flies"];

    [Command("vehicles.report")]
    static async Task Print()
    {
        var lines = new List<string> { Line("", Columns) };
        foreach (CarFile car in Assets.Paths<CarFile>("Vehicles/Cars").Select(static path => Assets.Get<CarFile>(path)!))
            lines.Add(Line(car.Name, await Measure(car.Name)));
        EngineLog.Info($"The vehicles, measured:\n{string.Join('\n', lines)}");
    }

    static async Task<string[]> Measure(string car)
    {
        DriveResult drive = await CarTrials.Drive(car);
        HillsResult hills = await CarTrials.Hills(car);
        float turn = await CarTrials.Turn(car);
        (float speed, float distance) = await CarTrials.SlowestThrow(car);
        return
        [
            Cell(drive.To5, "0.0 s"), Cell(drive.ToTop, "0.0 s"), Cell(drive.Top, "0.0 m/s"), Cell(drive.Rear, "0°"), Cell(drive.ToStand, "0.0 s"),
            Cell(hills.StrongestLean, "0°"), Cell(hills.WidestGap * 100, "0.0 cm"), hills.ArrivesUpright ? "yes" : "no", Cell(turn, "0°"), Cell(speed, "0 m/s"), Cell(distance, "0.0 m"),
        ];
    }

    static string Line(string name, IEnumerable<string> cells) => $"{name,-16}{string.Concat(cells.Select(static cell => cell.PadLeft(11)))}";

    static string Cell(double value, string format) => double.IsFinite(value) ? value.ToString(format, CultureInfo.InvariantCulture) : "never";
}
