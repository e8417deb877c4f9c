using Mirevale.Server.Core;
using Mirevale.Tests.Online;
using Mirevale.Tests.Online.CloudSaves;
using Mirevale.Tests.Server.Maps;
using static Tolvar.Shared.ListMapCommentsRequest;

namespace Mirevale.Tests.Server.Comments;

public sealed class CommentTests : IDisposable
{
    readonly ServerTime _time = new();
    readonly TestServer _server;
    readonly Visitor _anna, _ben;
    readonly int _map;

    public CommentTests()
    {
        _server = new(configure: _time.Use);
        (_anna, _ben) = (Visitor.Player(_server), Visitor.Player(_server));
        _map = _anna.Publish(MapTests.Map()).MapMetadata!.Id;
    }

    public void Dispose()
    {
        _anna.Dispose();
        _ben.Dispose();
        _server.Dispose();
    }

    PostMapCommentResponse Write(Visitor who, string? text, int? map = null) => who.Ask<PostMapCommentResponse>(ApiPaths.CommentsPublish, new PostMapCommentRequest { MapId = map ?? _map, Text = text });

    ListMapCommentsResponse List(int page = 0, SortStrategy sort = SortStrategy.PostTime) =>
        _ben.Ask<ListMapCommentsResponse>(ApiPaths.CommentsList, new ListMapCommentsRequest { MapId = _map, Page = page, Sort = sort });

    static LikeCommentResponse Like(Visitor who, int comment) => who.Ask<LikeCommentResponse>(ApiPaths.CommentsLike, new LikeCommentRequest { CommentId = comment, Like = 1 });

    ReportSubmitResponse.Outcome Report(Visitor who, ReportTargetType type, string target, string comment = "") =>
        who.Ask<ReportSubmitResponse>(ApiPaths.ReportsSubmit, new ReportSubmitRequest { TargetType = type, TargetId = target, Reasons = ["Spam", "Nonsense", "Scam"], Comment = comment }).Type;

    [Fact]
    public void Comments_come_in_pages_the_newest_or_the_most_liked_first()
    {
        using Visitor carl = Visitor.Player(_server);
        Visitor[] writers = [_anna, _ben, carl];
        int[] comments = [.. Enumerable.Range(0, 45).Select(i =>
        {
            _time.Ahead += TimeSpan.FromMinutes(5);
            return Write(writers[i % 3], $"Comment {i}").NewComment!.Id;
        })];
        Assert.Equal([(1, false), (1, false), (2, true)], new[] { Like(_anna, comments[7]), Like(_anna, comments[7]), Like(_ben, comments[7]) }.Select((answer, i) => (answer.Likes, i == 2)));
        Like(carl, comments[30]);

        Assert.Equal([(0, 20, 44), (20, 40, 24), (40, 45, 4), (40, 45, 4), (0, 20, 44)], new[] { 0, 1, 2, 9, -1 }.Select(page =>
        {
            ListMapCommentsResponse list = List(page);
            Assert.Equal((45, list.EndCommentId - list.StartCommentId), (list.TotalComments, list.Comments!.Count));
            return (list.StartCommentId, list.EndCommentId, Array.IndexOf(comments, list.Comments[0].Id));
        }));
        List<CommentDto> liked = List(sort: SortStrategy.Likes).Comments!;
        Assert.Equal([(7, 2, true), (30, 1, false), (44, 0, false)], liked.Take(3).Select(comment => (Array.IndexOf(comments, comment.Id), comment.Likes, comment.IsLikedByCurrentPlayer)));
        Assert.Equal(45, _ben.Ask<GetMapsDataResponse>(ApiPaths.MapsGet, new GetMapsDataRequest { MapIds = [_map] }).Maps!.Single().Comments);
    }

    [Theory]
    [InlineData(null, GameError.CommentTextIsInvalid)]
    [InlineData("   ", GameError.CommentTextIsInvalid)]
    [InlineData("<size=500>", GameError.CommentTextIsInvalid)]
    [InlineData("201", GameError.CommentTextIsInvalid)]
    [InlineData("200", GameError.None)]
    [InlineData("\n\n\nThree\nlines\u001b[2J\u202E", GameError.None, "Three lines [2J")]
    public void What_is_written_stands_in_one_line(string? text, GameError error, string? stored = null)
    {
        if (int.TryParse(text, out int length))
            text = stored = new('a', length);
        PostMapCommentResponse answer = Write(_ben, text);
        Assert.Equal((error, error == GameError.None ? stored : null), (answer.Error, answer.NewComment?.Text));
    }

    [Fact]
    public void Nobody_fills_a_map_with_his_words()
    {
        Assert.Equal(GameError.MapIsNotFound, Write(_ben, "Hello?", map: 99).Error);
        Assert.Equal([.. Enumerable.Repeat(GameError.None, 10), GameError.TooManyPublishCommentRequests], Enumerable.Range(0, 11).Select(_ => Write(_ben, "Me!").Error));
        _time.Ahead += TimeSpan.FromHours(2);
        Assert.Equal(GameError.None, Enumerable.Range(0, 10).Select(_ => Write(_ben, "Me!").Error).Max());
        _time.Ahead += TimeSpan.FromHours(2);
        Assert.Equal((GameError.TooManyComments, GameError.None), (Write(_ben, "Me!").Error, Write(_anna, "Enough.").Error));
    }

    [Fact]
    public void Nobody_reports_all_day()
    {
        int[] others = [.. Enumerable.Range(0, 21).Select(_ => TestComputer.CreatePlayer(_server))];
        Assert.Equal([.. Enumerable.Repeat(ReportSubmitResponse.Outcome.Success, 20), ReportSubmitResponse.Outcome.TooManyReports], others.Select(other => Report(_ben, ReportTargetType.Player, $"{other}")));
        _time.Ahead += TimeSpan.FromDays(1);
        Assert.Equal(ReportSubmitResponse.Outcome.Success, Report(_ben, ReportTargetType.Player, $"{others[^1]}"));
    }

    [Fact]
    public void Who_is_reported_is_banned_or_left_alone()
    {
        using Visitor carl = Visitor.Player(_server);
        Assert.Equal([ReportSubmitResponse.Outcome.Success, ReportSubmitResponse.Outcome.Success], new[] { _anna, carl }.Select(who => Report(_ben, ReportTargetType.Player, $"{who.Id}")));
        _server.RunCommand("show", "player", $"{_anna.Id}");
        _server.RunCommand("hide", "player", $"{carl.Id}");
        Assert.Contains("There are no open reports.", _server.RunCommand("reports"));
        _time.Ahead += TimeSpan.FromMinutes(2);
        Assert.Equal([200, 401], new[] { _anna, carl }.Select(static who => who.Send(ApiPaths.PlayerGet).Status));
    }

    /// <summary>Null for who has no token at all.</summary>
    [Theory]
    [InlineData(null, 401, 401, 401, 401, 401)]
    [InlineData(RoleType.Guest, 200, 403, 403, 403, 403)]
    [InlineData(RoleType.Player, 200, 200, 200, 200, 403)]
    [InlineData(RoleType.Moderator, 200, 200, 200, 200, 200)]
    public void Each_role_may_do_what_it_may(RoleType? role, int list, int publish, int like, int report, int reports)
    {
        using Visitor who = role switch
        {
            null => new(_server),
            RoleType.Guest => Visitor.Player(_server, PlayerModel.GuestId),
            _ => Promoted(role.Value),
        };
        Assert.Equal([list, publish, like, report, reports],
        [
            who.Send(ApiPaths.CommentsList).Status, who.Send(ApiPaths.CommentsPublish).Status, who.Send(ApiPaths.CommentsLike).Status,
            who.Send(ApiPaths.ReportsSubmit).Status, who.Send(ApiPaths.ReportsList, body: null).Status,
        ]);
    }

    Visitor Promoted(RoleType role)
    {
        _ben.Ask<SetUsernameResponse>(ApiPaths.UsernameSet, new SetUsernameRequest { Username = "benedict" });
        _server.RunCommand("role", "benedict", $"{role}");
        return Visitor.Player(_server, _ben.Id);
    }

    /// <summary>Who has the map keeps it.</summary>
    [Fact]
    public void What_players_report_the_host_hides()
    {
        using Visitor carl = Visitor.Player(_server);
        Assert.Equal(200, carl.Send($"maps/{_map}/download", body: null).Status);
        int comment = Write(_anna, "Buy my hats!").NewComment!.Id;
        Assert.Equal([ReportSubmitResponse.Outcome.NotFound, ReportSubmitResponse.Outcome.NotFound], [Report(_ben, ReportTargetType.Map, "99"), Report(_ben, ReportTargetType.Comment, "a hat")]);
        Assert.Equal([ReportSubmitResponse.Outcome.Success, ReportSubmitResponse.Outcome.Success, ReportSubmitResponse.Outcome.Success],
            [Report(_ben, ReportTargetType.Comment, $"{comment}", "\u001b[2J"), Report(_ben, ReportTargetType.Comment, $"{comment}"), Report(carl, ReportTargetType.Map, $"{_map}")]);

        string[] reports = _server.RunCommand("reports").Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(2, reports.Length);
        Assert.Contains("Buy my hats!  Spam, Scam", reports[0]);
        Assert.DoesNotContain('\u001b', reports[0]);

        _server.RunCommand("hide", "comment", $"{comment}");
        Assert.Empty(List().Comments!);
        Assert.Single(_server.RunCommand("reports").Split('\n', StringSplitOptions.RemoveEmptyEntries));
        _server.RunCommand("hide", "map", $"{_map}");
        Assert.Throws<HostException>(() => _server.RunCommand("feature", $"{_map}"));
        Assert.Equal([0, 1, 1], new[] { _ben, carl, _anna }.Select(who => who.Ask<GetMapsDataResponse>(ApiPaths.MapsGet, new GetMapsDataRequest { MapIds = [_map] }).Maps!.Count));
        Assert.Equal((GameError.MapIsNotFound, GameError.None), (Write(_ben, "Where is it?").Error, Write(carl, "I still have it.").Error));
        Assert.Contains("There are no open reports.", _server.RunCommand("reports"));

        _server.RunCommand("show", "map", $"{_map}");
        _server.RunCommand("feature", $"{_map}");
        Assert.Contains(_ben.Ask<FeaturedMapsResponse>(ApiPaths.MapsFeatured).Featurings!, map => map.Type == MapFeatureType.WeRecommend && map.Map!.Id == _map);
        Assert.Throws<HostException>(() => _server.RunCommand("hide", "comment", "99"));
    }
}
