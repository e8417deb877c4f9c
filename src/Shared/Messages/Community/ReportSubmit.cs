namespace Tolvar.Shared;

public class ReportSubmitRequest : ApiRequestBase
{
    public ReportTargetType TargetType;
    public string? TargetId;

    /// <summary>The names of <see cref="ReportReason"/> values.</summary>
    public List<string>? Reasons;

    public string? Comment;
}

public class ReportSubmitResponse(ReportSubmitResponse.Outcome type) : ApiResponseEnum<ReportSubmitResponse.Outcome>(type)
{
    public enum Outcome { Success = 0, NotFound = 1, NotAuthorized = 2, TooManyReports = 3 }
}
