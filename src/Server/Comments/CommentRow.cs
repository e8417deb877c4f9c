using Mirevale.Server.House;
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

    /// <summary>By who asks.</summary>
    public bool IsLiked { get; set; }

    /// <summary>Of the map.</summary>
    public string File { get; set; } = "";
    public int Creator { get; set; }

    /// <summary>What the server itself says below its maps, it says in the asker's language.</summary>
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
