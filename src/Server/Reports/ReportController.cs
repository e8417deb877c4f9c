using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;

namespace Mirevale.Server.Reports;

[ApiController]
public class ReportController(ReportStore reports) : ControllerBase
{
    [RequirePermission(PermissionType.Player_Common), Transaction, HttpPost(ApiPaths.ReportsSubmit)]
    public ReportSubmitResponse SubmitReport(ReportSubmitRequest request) => new(reports.Add(User.GetPlayerId(), request));

    [RequirePermission(PermissionType.Comment_Remove), HttpGet(ApiPaths.ReportsList)]
    public ListReportsResponse ListReports() => new() { Reports = reports.GetPending() };
}
