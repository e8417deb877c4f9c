namespace Tolvar.Shared;

public class LikeCommentRequest : ApiRequestBase
{
    public int CommentId;

    /// <summary>Always 1.</summary>
    public int Like;
}

public class LikeCommentResponse : ApiResponseBase
{
    public bool CurrentUserLike;
    public int Likes;
}
