using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;

namespace Mirevale.Server.Reports;

[ApiController]
public class ReportController(ReportBook reports) : ControllerBase
{
    [Needs(PermissionType.Player_Common), Changes, HttpPost(ApiPaths.ReportsSubmit)]
    public ReportSubmitResponse Submit(ReportSubmitRequest request) => new(reports.Add(User.Player(), request));

    [Needs(PermissionType.Comment_Remove), HttpGet(ApiPaths.ReportsList)]
    public ListReportsResponse List() => new() { Reports = reports.Waiting() };
}
