namespace Mirevale.Workshop.Community;

/// <summary>The range of comments on the current page. The indices start at 0, and the end is exclusive.</summary>
public record CommentSectionStats(int StartIndex = 0, int EndIndex = 0, int TotalComments = 0)
{
    public string LocalizedString() => TotalComments == 0 ? "" : MFormat.PagedAmount(StartIndex + 1, EndIndex, TotalComments);
}
