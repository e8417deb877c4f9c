using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Hazards;

/// <summary>Measures what level objects do to figures. Run this after every change to their templates.</summary>
static class HazardReport
{
    static readonly Func<Task<ReportRow[]>>[] Chapters = [ExplosiveBenchmark.Measure, MachineBenchmark.Measure, GlassAndWaterBenchmark.Measure];

    [Command("hazards.report")]
    static Task LogReport() => ReportRow.LogMeasurements("Hazard", Chapters);
}
