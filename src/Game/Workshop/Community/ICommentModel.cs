namespace Mirevale.Workshop.Community;

/// <summary>A comment as its view needs it.</summary>
public interface ICommentModel
{
    int Id { get; }

    int TargetId { get; }   // the ID of the map or whatever else the comment is about

    CommentType Type { get; }

    string Text { get; }

    int Likes { get; }

    DateTime PostTime { get; }   // UTC

    bool IsLikedByCurrentUser { get; }

    PlayerModel Player { get; }   // the author
}
