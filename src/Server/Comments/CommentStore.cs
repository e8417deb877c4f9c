using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using Mirevale.Server.Maps;
using Mirevale.Server.Players;

namespace Mirevale.Server.Comments;

/// <summary>Stores comments on maps. Hidden comments aren't shown to anyone, not even their authors.</summary>
public sealed class CommentStore(SqliteConnection db, PlayerStore players, TimeProvider time)
{
    const int PageSize = 20, MaxPerHour = 10, MaxPerMap = 20;

    const string LikeCountQuery = "(SELECT count(*) FROM comment_likes l WHERE l.comment = c.id)";

    static readonly TextValidatorArgs TextRules = new() { MinLength = GameCommon.MinCommentLength, MaxLength = GameCommon.MaxCommentLength };

    /// <summary>Returns a page of comments. If the page number is too high, returns the last page.</summary>
    public ListMapCommentsResponse List(ListMapCommentsRequest request, Viewer viewer)
    {
        int total = db.ExecuteScalar<int>("SELECT count(*) FROM comments WHERE map = @MapId AND NOT hidden", new { request.MapId });
        int start = Math.Clamp(request.Page, 0, Math.Max(0, total - 1) / PageSize) * PageSize;
        string order = request.Sort == ListMapCommentsRequest.SortStrategy.Likes ? "likes DESC, c.id DESC" : "c.id DESC";
        List<CommentDto> comments = Read($"c.map = @MapId AND NOT c.hidden ORDER BY {order} LIMIT @PageSize OFFSET @start", new { request.MapId, PageSize, start, player = viewer.Player }, viewer);
        return new() { TotalComments = total, StartCommentId = start, EndCommentId = start + comments.Count, Comments = comments };
    }

    /// <summary>Publishes a comment. Line breaks become spaces.</summary>
    public PostMapCommentResponse Publish(PostMapCommentRequest request, Viewer viewer)
    {
        string text = NetworkUtils.ToOneLine(request.Text ?? "", GameCommon.MaxCommentLength).Trim();
        if (new TextValidator_Relaxed().Validate(request.Text, TextRules).Result != TextValidateResultType.Success || text == "")
            return new() { Error = GameError.CommentTextIsInvalid };
        var sqlValues = new { player = viewer.Player, map = request.MapId, since = time.GetUnixTimeAgo(TimeSpan.FromHours(1)), now = time.GetUnixTime(), text };
        if (db.ExecuteScalar<int>("SELECT count(*) FROM comments WHERE player = @player AND time > @since", sqlValues) >= MaxPerHour)
            return new() { Error = GameError.TooManyPublishCommentRequests };
        if (db.ExecuteScalar<int>("SELECT count(*) FROM comments WHERE player = @player AND map = @map", sqlValues) >= MaxPerMap)
            return new() { Error = GameError.TooManyComments };
        int comment = db.QuerySingle<int>("INSERT INTO comments (map, player, time, text) VALUES (@map, @player, @now, @text) RETURNING id", sqlValues);
        return new() { NewComment = Read("c.id = @comment", new { comment, player = viewer.Player }, viewer).Single() };
    }

    /// <summary>Likes a comment. Each player's like counts only once.</summary>
    public LikeCommentResponse Like(int player, int comment)
    {
        db.Execute("INSERT INTO comment_likes SELECT id, @player FROM comments WHERE id = @comment AND NOT hidden ON CONFLICT DO NOTHING", new { player, comment });
        (int likes, int ownLikes) = db.QuerySingle<(int, int)>("SELECT count(*), count(CASE WHEN player = @player THEN 1 END) FROM comment_likes WHERE comment = @comment", new { player, comment });
        return new() { Likes = likes, CurrentUserLike = ownLikes > 0 };
    }

    List<CommentDto> Read(string condition, object values, Viewer viewer) =>
    [
        .. db.Query<CommentRow>($"""
            SELECT c.*, m.file, m.creator, {LikeCountQuery} AS likes, EXISTS (SELECT 1 FROM comment_likes l WHERE l.comment = c.id AND l.player = @player) AS isLiked
            FROM comments c JOIN maps m ON m.id = c.map WHERE {condition}
            """, values).Select(row => row.ToModel(players.GetPublicModel(row.Player, new() { IncludeProfile = true }), viewer)),
    ];
}
