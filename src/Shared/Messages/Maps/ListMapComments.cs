namespace Tolvar.Shared;

public class ListMapCommentsRequest : ApiRequestBase
{
    public int MapId;

    /// <summary>From 0.</summary>
    public int Page;

    public SortStrategy Sort;

    public enum SortStrategy { PostTime = 0, Likes = 1 }
}

public class ListMapCommentsResponse : ApiResponseBase
{
    public int TotalComments;

    /// <summary>The place of the first comment among all, from 0, and the place after the last.</summary>
    public int StartCommentId;
    public int EndCommentId;

    public List<CommentDto>? Comments;
}
