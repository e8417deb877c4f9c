namespace Tolvar.Shared;

public class PostMapCommentRequest : ApiRequestBase
{
    public int MapId;
    public string? Text;
}

public class PostMapCommentResponse : ApiResponseBasic
{
    /// <summary>The published comment, or null if it was refused.</summary>
    public CommentDto? NewComment;
}
