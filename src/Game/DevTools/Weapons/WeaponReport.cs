using System.Globalization;
using Mirevale.Economy.Products;

namespace Mirevale.DevTools.Weapons;

/// <summary>What each weapon does, a line for each. No two may be alike.</summary>
static class WeaponReport
{
    static readonly float[] Distances = [2, 8, 14];

    [Command("weapons.report")]
    static async Task Print()
    {
        var lines = new List<string> { $"{"",-20}{"takes at 2, 8, 14 m",24}{"pushes, m/s",24}{"fells",8}{"kills",8}{"recoil",8}" };
        foreach (WeaponInfo info in Game.contentManager.WeaponInfos.OrderBy(static info => info.Type))
            if (info.TemplateRef.Asset is { } weapon)
                lines.Add(await Measure(weapon, $"{info.Type}"));
        EngineLog.Info($"The weapons, measured:\n{string.Join('\n', lines)}");
    }

    static async Task<string> Measure(Template weapon, string name)
    {
        var shots = new List<ShotResult>();
        foreach (float distance in Distances)
            shots.Add(await WeaponTrials.Shoot(weapon, distance));
        (double fell, double died) = await WeaponTrials.Fight(weapon, Distances[0]);
        float recoil = await WeaponTrials.Recoil(weapon);
        return $"{name,-20}{string.Concat([.. shots.Select(static shot => Cell(shot.Taken)), .. shots.Select(static shot => Cell(shot.Push)), Cell(fell), Cell(died), Cell(recoil)])}";
    }

    static string Cell(double value) => (double.IsNaN(value) ? "never" : value.ToString("0.0", CultureInfo.InvariantCulture)).PadLeft(8);
}
