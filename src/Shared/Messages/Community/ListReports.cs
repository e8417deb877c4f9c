namespace Tolvar.Shared;

/// <summary>For moderators.</summary>
public class ListReportsResponse : ApiResponseBase
{
    public List<ReportDto>? Reports;
}
