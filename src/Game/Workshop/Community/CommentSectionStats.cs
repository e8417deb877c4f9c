namespace Mirevale.Workshop.Community;

/// <summary>Which of a map's comments a page shows: from the first, counted from 0, to before the last.</summary>
public record CommentSectionStats(int StartIndex = 0, int EndIndex = 0, int TotalComments = 0)
{
    public string LocalizedString() => TotalComments == 0 ? "" : MFormat.PagedAmount(StartIndex + 1, EndIndex, TotalComments);
}
