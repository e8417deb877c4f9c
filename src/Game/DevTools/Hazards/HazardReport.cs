using Mirevale.DevTools.Figure;

namespace Mirevale.DevTools.Hazards;

/// <summary>What the things of levels do to whoever comes near, measured. Look at it after every change to their templates.</summary>
static class HazardReport
{
    public static readonly IReadOnlyList<Func<Task<ReportRow[]>>> Chapters = [ExplosiveTrials.Measure, MachineTrials.Measure, PassageTrials.Measure];

    [Command("hazards.report")]
    static async Task Print()
    {
        var rows = new List<ReportRow>();
        foreach (Func<Task<ReportRow[]>> measure in Chapters)
            rows.AddRange(await measure());
        EngineLog.Info($"The hazards, measured:\n{string.Join('\n', rows)}");
    }

    /// <summary>It may be off by a fifth.</summary>
    public static ReportRow About(double wanted, string what, double measured) => new(what, measured, 0.8 * wanted, 1.2 * wanted);
}
