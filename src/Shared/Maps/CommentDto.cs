namespace Tolvar.Shared;

public class CommentDto
{
    public int Id;

    /// <summary>The author.</summary>
    public PlayerModel? Player;
    public CommentType Type;

    /// <summary>The ID of the map or player the comment is about.</summary>
    public int TargetId;
    public string? Text;
    public int Likes;
    public DateTime PostTime;
    public bool IsLikedByCurrentPlayer;
}
