namespace Mirevale.Workshop.Community;

/// <summary>A comment on a map. Several lists can share the same comment.</summary>
public class CommentModel(CommentDto comment) : ICommentModel
{
    public int Id => comment.Id;
    public int TargetId => comment.TargetId;
    public CommentType Type => comment.Type;

    /// <summary>The text, truncated to the maximum length in case the server allows longer comments.</summary>
    public string Text { get; } = NetworkUtils.ToOneLine(comment.Text ?? "", GameCommon.MaxCommentLength);
    public int Likes { get; private set; } = comment.Likes;
    public DateTime PostTime => comment.PostTime;
    public bool IsLikedByCurrentUser { get; private set; } = comment.IsLikedByCurrentPlayer;
    public PlayerModel Player { get; } = comment.Player ?? new();

    public event Action? OnModelChanged;

    public void UpdateLikes(int likes, bool isLikedByCurrentUser)
    {
        (Likes, IsLikedByCurrentUser) = (likes, isLikedByCurrentUser);
        OnModelChanged?.Invoke();
    }
}
