namespace Tolvar.Shared;

public class PostMapCommentRequest : ApiRequestBase
{
    public int MapId;
    public string? Text;
}

public class PostMapCommentResponse : ApiResponseBasic
{
    /// <summary>Null if the comment was refused.</summary>
    public CommentDto? NewComment;
}
