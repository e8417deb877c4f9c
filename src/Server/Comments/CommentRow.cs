using Mirevale.Server.Core;
using Mirevale.Server.Maps;

namespace Mirevale.Server.Comments;

sealed class CommentRow
{
    public int Id { get; set; }
    public int Map { get; set; }
    public int Player { get; set; }
    public long Time { get; set; }
    public string Text { get; set; } = "";
    public int Likes { get; set; }

    /// <summary>Whether the viewer has liked the comment.</summary>
    public bool IsLiked { get; set; }

    public string File { get; set; } = "";   // the map's file ID
    public int Creator { get; set; }   // the map's creator

    /// <summary>Converts the row to the DTO sent to games, with the server's own comments in the viewer's language.</summary>
    public CommentDto ToModel(PlayerModel? author, Viewer viewer) => new()
    {
        Id = Id,
        Player = author,
        Type = CommentType.Map,
        TargetId = Map,
        Text = (Player == Creator ? BuiltInMap.FindText(Guid.Parse(File), viewer.Language)?.Comment : null) ?? Text,
        Likes = Likes,
        PostTime = Timestamps.ToDateTime(Time),
        IsLikedByCurrentPlayer = IsLiked,
    };
}
