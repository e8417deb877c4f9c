namespace Tolvar.Shared;

/// <summary>A report, with the author and text of what was reported.</summary>
public class ReportDto
{
    public ReportTargetType TargetType { get; set; }
    public int TargetId { get; set; }

    /// <summary>The map's name or the comment's text.</summary>
    public string? Text { get; set; }
    public string? Author { get; set; }

    /// <summary>The names of <see cref="ReportReason"/> values, separated by commas.</summary>
    public string? Reasons { get; set; }

    /// <summary>The comment from the player who made the report.</summary>
    public string? Comment { get; set; }
}
