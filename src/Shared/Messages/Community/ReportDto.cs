namespace Tolvar.Shared;

/// <summary>A report, with the name and text of what was reported.</summary>
public class ReportDto
{
    public ReportTargetType TargetType { get; set; }
    public int TargetId { get; set; }

    /// <summary>The map's name or the text of the comment.</summary>
    public string? Text { get; set; }
    public string? Author { get; set; }

    /// <summary>Names of <see cref="ReportReason"/>, separated by commas.</summary>
    public string? Reasons { get; set; }

    /// <summary>What the reporting player wrote.</summary>
    public string? Comment { get; set; }
}
