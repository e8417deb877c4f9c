namespace Mirevale.DevTools.Figure;

/// <summary>A number that has to stay between two others.</summary>
public readonly record struct ReportRow(string What, double Measured, double Least, double Most)
{
    public bool Holds => Measured >= Least && Measured <= Most;

    public override string ToString() => $"{(Holds ? ' ' : '!')} {What,-64}{Measured,9:0.000}   {Least,6:0.###} to {Most:0.###}";
}
