namespace Mirevale.Workshop.Community;

/// <summary>What is seen of a comment.</summary>
public interface ICommentModel
{
    int Id { get; }

    /// <summary>Of what is commented on.</summary>
    int TargetId { get; }

    CommentType Type { get; }

    string Text { get; }

    int Likes { get; }

    /// <summary>In UTC.</summary>
    DateTime PostTime { get; }

    bool IsLikedByCurrentUser { get; }

    /// <summary>Its author.</summary>
    PlayerModel Player { get; }
}
