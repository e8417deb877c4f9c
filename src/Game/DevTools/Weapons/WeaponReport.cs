using System.Globalization;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons;

namespace Mirevale.DevTools.Weapons;

/// <summary>Measures what each weapon does. No two weapons should be alike.</summary>
static class WeaponReport
{
    static readonly float[] Distances = [2, 8, 14];

    [Command("weapons.report")]
    static async Task LogReport()
    {
        var lines = new List<string> { $"{"",-20}{"damage at 2, 8, 14 m",24}{"push, m/s",24}{"fell, s",8}{"died, s",8}{"recoil",8}" };
        foreach (WeaponInfo info in Game.contentManager.WeaponInfos.OrderBy(static info => info.Type))
            if (info.TemplateRef.Asset is { } weapon)
                lines.Add(await Measure(weapon, $"{info.Type}"));
        EngineLog.Info($"Weapon measurements:\n{string.Join('\n', lines)}");
    }

    static async Task<string> Measure(Template weapon, string name)
    {
        var shots = new List<ShotResult>();
        foreach (float distance in Distances)
            shots.Add(await MeasureAverageShot(weapon, distance));
        (double fallTime, double deathTime) = await WeaponBenchmark.MeasureFight(weapon, Math.Min(Distances[0], weapon.Sample.Get<SWeapon>()!.shotDistance));
        float recoil = await WeaponBenchmark.MeasureRecoil(weapon);
        return $"{name,-20}{string.Concat([.. shots.Select(static shot => FormatCell(shot.Damage)), .. shots.Select(static shot => FormatCell(shot.PushSpeed)), FormatCell(fallTime), FormatCell(deathTime), FormatCell(recoil)])}";
    }

    /// <summary>Returns the average result of several shots, because no two shots are alike.</summary>
    static async Task<ShotResult> MeasureAverageShot(Template weapon, float distance)
    {
        const int shotCount = 3;
        ShotResult sum = default;
        for (int i = 0; i < shotCount; i++)
        {
            ShotResult shot = await WeaponBenchmark.MeasureShot(weapon, distance);
            sum = new(sum.Damage + shot.Damage / shotCount, sum.PushSpeed + shot.PushSpeed / shotCount);
        }
        return sum;
    }

    static string FormatCell(double value) => (double.IsNaN(value) ? "never" : value.ToString("0.0", CultureInfo.InvariantCulture)).PadLeft(8);
}
