namespace Mirevale.Online.Reporting;

/// <summary>Shows a report: what, by whom, and why. All of it are strangers' words.</summary>
static class ReportRow
{
    internal static ListRow<ReportDto> Build()
    {
        Label what = Make.Line(), why = Make.Small();
        SceneObject texts = new SceneObject("texts") { new Column { Spacing = 4 }, what.Object, why.Object }.Growing();
        return new(Make.Entry([Make.Icon("report", 40), texts]), report =>
        {
            what.Text = Plain($"{MFormat.Localize($"Report.{report.TargetType}")} {report.TargetId}  {report.Author}: {report.Text}");
            why.Text = Plain($"{string.Join(", ", (report.Reasons ?? "").Split(", ").Select(Reason))}  {report.Comment}");
        });
    }

    static string Reason(string name) => Enum.TryParse(name, out ReportReason reason) ? MFormat.Localize($"ReportReason.Name.{reason}") : "";

    static string Plain(string text) => RichText.Escape(NetworkUtils.ToOneLine(text, 2 * GameCommon.MaxCommentLength));

    [TextFamily("Report.")]
    static IEnumerable<string> Targets => Enum.GetNames<ReportTargetType>();
}
