namespace Tolvar.Shared;

/// <summary>The reports waiting for a moderator's decision.</summary>
public class ListReportsResponse : ApiResponseBase
{
    public List<ReportDto>? Reports;
}
