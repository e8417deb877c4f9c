namespace Mirevale.DevTools.Yard;

/// <summary>A number that has to stay between two others.</summary>
public readonly record struct ReportRow(string What, double Measured, double Least, double Most)
{
    /// <summary>It may be off by a fifth.</summary>
    public static ReportRow About(double wanted, string what, double measured) => new(what, measured, 0.8 * wanted, 1.2 * wanted);

    /// <summary>Measures one chapter after the other.</summary>
    public static async Task Print(string title, IEnumerable<Func<Task<ReportRow[]>>> chapters)
    {
        var rows = new List<ReportRow>();
        foreach (Func<Task<ReportRow[]>> measure in chapters)
            rows.AddRange(await measure());
        EngineLog.Info($"{title}, measured:\n{string.Join('\n', rows)}");
    }

    public bool Holds => Measured >= Least && Measured <= Most;

    public override string ToString() => $"{(Holds ? ' ' : '!')} {What,-64}{Measured,9:0.000}   {Least,6:0.###} to {Most:0.###}";
}
