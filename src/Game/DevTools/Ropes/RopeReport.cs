using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Ropes;

/// <summary>Measures ropes, hooks, ziplines, gadgets and moving platforms. Run this after every change to their templates.</summary>
static class RopeReport
{
    static readonly Func<Task<ReportRow[]>>[] Chapters = [SwingBenchmark.Measure, HookBenchmark.Measure, GadgetBenchmark.Measure, MoverBenchmark.Measure, ZiplineBenchmark.Measure];

    [Command("ropes.report")]
    static Task LogReport() => ReportRow.LogMeasurements("Rope", Chapters);
}
