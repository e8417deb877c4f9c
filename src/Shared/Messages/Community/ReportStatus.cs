namespace Tolvar.Shared;

public enum ReportStatus { Pending, Reviewed, Resolved, Rejected }
