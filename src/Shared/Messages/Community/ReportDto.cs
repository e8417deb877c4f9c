namespace Tolvar.Shared;

/// <summary>What somebody has reported, with the words of all who are concerned.</summary>
public class ReportDto
{
    public ReportTargetType TargetType { get; set; }
    public int TargetId { get; set; }

    /// <summary>The map's name, or the comment.</summary>
    public string? Text { get; set; }
    public string? Author { get; set; }

    /// <summary>Names of <see cref="ReportReason"/>.</summary>
    public string? Reasons { get; set; }

    /// <summary>Of who reports it.</summary>
    public string? Comment { get; set; }
}
