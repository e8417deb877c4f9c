namespace Mirevale.Online.Reporting;

/// <summary>Creates rows for the list of reports. Their texts were written by players, so they have to be escaped.</summary>
static class ReportRow
{
    internal static ListRow<ReportDto> Build()
    {
        Label title = UiKit.Line(), details = UiKit.Caption();
        SceneObject texts = new SceneObject("texts") { new Column { Spacing = 4 }, title.Object, details.Object }.Growing();
        return new(UiKit.Entry([UiKit.Icon("report", 40), texts]), report =>
        {
            title.Text = ToPlainText($"{MFormat.Localize($"Report.{report.TargetType}")} {report.TargetId}  {report.Author}: {report.Text}");
            details.Text = ToPlainText($"{string.Join(", ", (report.Reasons ?? "").Split(", ").Select(LocalizeReason))}  {report.Comment}");
        });
    }

    static string LocalizeReason(string name) => Enum.TryParse(name, out ReportReason reason) ? MFormat.Localize($"ReportReason.Name.{reason}") : "";

    static string ToPlainText(string text) => RichText.Escape(NetworkUtils.ToOneLine(text, 2 * GameCommon.MaxCommentLength));

    [GeneratedTextKeys("Report.")]
    static IEnumerable<string> Targets => Enum.GetNames<ReportTargetType>();
}
