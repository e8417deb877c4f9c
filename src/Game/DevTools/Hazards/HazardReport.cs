using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Hazards;

/// <summary>What the things of levels do to whoever comes near, measured. Look at it after every change to their templates.</summary>
static class HazardReport
{
    static readonly Func<Task<ReportRow[]>>[] Chapters = [ExplosiveBenchmark.Measure, MachineBenchmark.Measure, GlassAndWaterBenchmark.Measure];

    [Command("hazards.report")]
    static Task Print() => ReportRow.Print("The hazards", Chapters);
}
