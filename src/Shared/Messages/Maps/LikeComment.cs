namespace Tolvar.Shared;

public class LikeCommentRequest : ApiRequestBase
{
    public int CommentId;

    public int Like;   // always 1
}

public class LikeCommentResponse : ApiResponseBase
{
    public bool CurrentUserLike;
    public int Likes;
}
