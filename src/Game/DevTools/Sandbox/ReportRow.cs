namespace Mirevale.DevTools.Sandbox;

/// <summary>A measurement, and the range in which it should be.</summary>
public readonly record struct ReportRow(string Label, double Measured, double Min, double Max)
{
    /// <summary>Creates a row whose measurement may be up to 20 % above or below the expected value.</summary>
    public static ReportRow CreateWithTolerance(double expected, string label, double measured) => new(label, measured, 0.8 * expected, 1.2 * expected);

    /// <summary>Takes all measurements and logs them.</summary>
    public static async Task LogMeasurements(string title, IEnumerable<Func<Task<ReportRow[]>>> chapters)
    {
        var rows = new List<ReportRow>();
        foreach (Func<Task<ReportRow[]>> measure in chapters)
            rows.AddRange(await measure());
        EngineLog.Info($"{title} measurements:\n{string.Join('\n', rows)}");
    }

    public bool IsInRange => Measured >= Min && Measured <= Max;

    public override string ToString() => $"{(IsInRange ? ' ' : '!')} {Label,-64}{Measured,9:0.000}   {Min,6:0.###} to {Max:0.###}";
}
