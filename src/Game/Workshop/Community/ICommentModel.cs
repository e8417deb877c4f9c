namespace Mirevale.Workshop.Community;

/// <summary>The data a comment's view needs.</summary>
public interface ICommentModel
{
    int Id { get; }

    int TargetId { get; }   // the ID of the map, or of anything else the comment is about

    CommentType Type { get; }

    string Text { get; }

    int Likes { get; }

    DateTime PostTime { get; }   // UTC

    bool IsLikedByCurrentUser { get; }

    PlayerModel Player { get; }   // the author
}
