namespace Tolvar.Shared;

public class ListMapCommentsRequest : ApiRequestBase
{
    public int MapId;

    public int Page;   // starts at 0

    public SortStrategy Sort;

    public enum SortStrategy { PostTime = 0, Likes = 1 }
}

public class ListMapCommentsResponse : ApiResponseBase
{
    public int TotalComments;

    /// <summary>The index of the page's first comment, starting at 0. The end is exclusive.</summary>
    public int StartCommentId;
    public int EndCommentId;

    public List<CommentDto>? Comments;
}
