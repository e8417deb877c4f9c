namespace Mirevale.Workshop.Community;

/// <summary>The data needed to display a comment.</summary>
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
