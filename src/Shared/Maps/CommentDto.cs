namespace Tolvar.Shared;

public class CommentDto
{
    public int Id;

    /// <summary>The author.</summary>
    public PlayerModel? Player;
    public CommentType Type;

    /// <summary>The map or the profile that is commented on.</summary>
    public int TargetId;
    public string? Text;
    public int Likes;
    public DateTime PostTime;
    public bool IsLikedByCurrentPlayer;
}
