using Mirevale.Server.Core;
using Mirevale.Tests.Online;
using Mirevale.Tests.Online.CloudSaves;
using Mirevale.Tests.Server.Maps;
using static Tolvar.Shared.ListMapCommentsRequest;

namespace Mirevale.Tests.Server.Comments;

public sealed class CommentTests : IDisposable
{
    readonly TestClock _clock = new();
    readonly TestServer _server;
    readonly TestClient _anna, _ben;
    readonly int _map;

    public CommentTests()
    {
        _server = new(configure: _clock.AddTo);
        (_anna, _ben) = (TestClient.SignIn(_server), TestClient.SignIn(_server));
        _map = _anna.Publish(MapTests.CreatePackage()).MapMetadata!.Id;
    }

    public void Dispose()
    {
        _anna.Dispose();
        _ben.Dispose();
        _server.Dispose();
    }

    PostMapCommentResponse PostComment(TestClient player, string? text, int? map = null) => player.Post<PostMapCommentResponse>(ApiPaths.CommentsPublish, new PostMapCommentRequest { MapId = map ?? _map, Text = text });

    ListMapCommentsResponse ListComments(int page = 0, SortStrategy sort = SortStrategy.PostTime) =>
        _ben.Post<ListMapCommentsResponse>(ApiPaths.CommentsList, new ListMapCommentsRequest { MapId = _map, Page = page, Sort = sort });

    static LikeCommentResponse LikeComment(TestClient player, int comment) => player.Post<LikeCommentResponse>(ApiPaths.CommentsLike, new LikeCommentRequest { CommentId = comment, Like = 1 });

    ReportSubmitResponse.Outcome SubmitReport(TestClient player, ReportTargetType type, string target, string comment = "") =>
        player.Post<ReportSubmitResponse>(ApiPaths.ReportsSubmit, new ReportSubmitRequest { TargetType = type, TargetId = target, Reasons = ["Spam", "Nonsense", "Scam"], Comment = comment }).Type;

    [Fact]
    public void Comments_are_paged_and_sorted_by_date_or_likes()
    {
        using TestClient carl = TestClient.SignIn(_server);
        TestClient[] writers = [_anna, _ben, carl];
        int[] comments = [.. Enumerable.Range(0, 45).Select(i =>
        {
            _clock.Offset += TimeSpan.FromMinutes(5);
            return PostComment(writers[i % 3], $"Comment {i}").NewComment!.Id;
        })];
        Assert.Equal([(1, false), (1, false), (2, true)], new[] { LikeComment(_anna, comments[7]), LikeComment(_anna, comments[7]), LikeComment(_ben, comments[7]) }.Select((response, i) => (response.Likes, i == 2)));
        LikeComment(carl, comments[30]);

        Assert.Equal([(0, 20, 44), (20, 40, 24), (40, 45, 4), (40, 45, 4), (0, 20, 44)], new[] { 0, 1, 2, 9, -1 }.Select(page =>
        {
            ListMapCommentsResponse list = ListComments(page);
            Assert.Equal((45, list.EndCommentId - list.StartCommentId), (list.TotalComments, list.Comments!.Count));
            return (list.StartCommentId, list.EndCommentId, Array.IndexOf(comments, list.Comments[0].Id));
        }));
        List<CommentDto> liked = ListComments(sort: SortStrategy.Likes).Comments!;
        Assert.Equal([(7, 2, true), (30, 1, false), (44, 0, false)], liked.Take(3).Select(comment => (Array.IndexOf(comments, comment.Id), comment.Likes, comment.IsLikedByCurrentPlayer)));
        Assert.Equal(45, _ben.Post<GetMapsDataResponse>(ApiPaths.MapsGet, new GetMapsDataRequest { MapIds = [_map] }).Maps!.Single().Comments);
    }

    [Theory]
    [InlineData(null, GameError.CommentTextIsInvalid)]
    [InlineData("   ", GameError.CommentTextIsInvalid)]
    [InlineData("<size=500>", GameError.CommentTextIsInvalid)]
    [InlineData("201", GameError.CommentTextIsInvalid)]
    [InlineData("200", GameError.None)]
    [InlineData("\n\n\nThree\nlines\u001b[2J\u202E", GameError.None, "Three lines [2J")]
    public void Comments_are_reduced_to_one_line_of_plain_text(string? text, GameError error, string? stored = null)
    {
        if (int.TryParse(text, out int length))
            text = stored = new('a', length);
        PostMapCommentResponse response = PostComment(_ben, text);
        Assert.Equal((error, error == GameError.None ? stored : null), (response.Error, response.NewComment?.Text));
    }

    [Fact]
    public void Comments_are_limited_per_player_and_map()
    {
        Assert.Equal(GameError.MapIsNotFound, PostComment(_ben, "Hello?", map: 99).Error);
        Assert.Equal([.. Enumerable.Repeat(GameError.None, 10), GameError.TooManyPublishCommentRequests], Enumerable.Range(0, 11).Select(_ => PostComment(_ben, "Me!").Error));
        _clock.Offset += TimeSpan.FromHours(2);
        Assert.Equal(GameError.None, Enumerable.Range(0, 10).Select(_ => PostComment(_ben, "Me!").Error).Max());
        _clock.Offset += TimeSpan.FromHours(2);
        Assert.Equal((GameError.TooManyComments, GameError.None), (PostComment(_ben, "Me!").Error, PostComment(_anna, "Enough.").Error));
    }

    [Fact]
    public void Reports_are_limited_per_day()
    {
        int[] players = [.. Enumerable.Range(0, 21).Select(_ => TestComputer.CreatePlayer(_server))];
        Assert.Equal([.. Enumerable.Repeat(ReportSubmitResponse.Outcome.Success, 20), ReportSubmitResponse.Outcome.TooManyReports], players.Select(other => SubmitReport(_ben, ReportTargetType.Player, $"{other}")));
        _clock.Offset += TimeSpan.FromDays(1);
        Assert.Equal(ReportSubmitResponse.Outcome.Success, SubmitReport(_ben, ReportTargetType.Player, $"{players[^1]}"));
    }

    [Fact]
    public void Hosts_can_ban_or_clear_reported_players()
    {
        using TestClient carl = TestClient.SignIn(_server);
        Assert.Equal([ReportSubmitResponse.Outcome.Success, ReportSubmitResponse.Outcome.Success], new[] { _anna, carl }.Select(player => SubmitReport(_ben, ReportTargetType.Player, $"{player.Id}")));
        _server.RunCommand("show", "player", $"{_anna.Id}");
        _server.RunCommand("hide", "player", $"{carl.Id}");
        Assert.Contains("There are no open reports.", _server.RunCommand("reports"));
        _clock.Offset += TimeSpan.FromMinutes(2);
        Assert.Equal([200, 401], new[] { _anna, carl }.Select(static player => player.Send(ApiPaths.PlayerGet).Status));
    }

    /// <summary>Lists the status codes each role should get. Without a role, the client has no token at all.</summary>
    [Theory]
    [InlineData(null, 401, 401, 401, 401, 401)]
    [InlineData(RoleType.Guest, 200, 403, 403, 403, 403)]
    [InlineData(RoleType.Player, 200, 200, 200, 200, 403)]
    [InlineData(RoleType.Moderator, 200, 200, 200, 200, 200)]
    public void Roles_limit_what_players_can_do(RoleType? role, int list, int publish, int like, int report, int reports)
    {
        using TestClient player = role switch
        {
            null => new(_server),
            RoleType.Guest => TestClient.SignIn(_server, PlayerModel.GuestId),
            _ => CreatePlayer(role.Value),
        };
        Assert.Equal([list, publish, like, report, reports],
        [
            player.Send(ApiPaths.CommentsList).Status, player.Send(ApiPaths.CommentsPublish).Status, player.Send(ApiPaths.CommentsLike).Status,
            player.Send(ApiPaths.ReportsSubmit).Status, player.Send(ApiPaths.ReportsList, body: null).Status,
        ]);
    }

    TestClient CreatePlayer(RoleType role)
    {
        _ben.Post<SetUsernameResponse>(ApiPaths.UsernameSet, new SetUsernameRequest { Username = "benedict" });
        _server.RunCommand("role", "benedict", $"{role}");
        return TestClient.SignIn(_server, _ben.Id);
    }

    /// <summary>Players who already own a map keep it when it is hidden.</summary>
    [Fact]
    public void Hosts_can_hide_reported_comments_and_maps()
    {
        using TestClient carl = TestClient.SignIn(_server);
        Assert.Equal(200, carl.Send($"maps/{_map}/download", body: null).Status);
        int comment = PostComment(_anna, "Buy my hats!").NewComment!.Id;
        Assert.Equal([ReportSubmitResponse.Outcome.NotFound, ReportSubmitResponse.Outcome.NotFound], [SubmitReport(_ben, ReportTargetType.Map, "99"), SubmitReport(_ben, ReportTargetType.Comment, "a hat")]);
        Assert.Equal([ReportSubmitResponse.Outcome.Success, ReportSubmitResponse.Outcome.Success, ReportSubmitResponse.Outcome.Success],
            [SubmitReport(_ben, ReportTargetType.Comment, $"{comment}", "\u001b[2J"), SubmitReport(_ben, ReportTargetType.Comment, $"{comment}"), SubmitReport(carl, ReportTargetType.Map, $"{_map}")]);

        string[] reports = _server.RunCommand("reports").Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(2, reports.Length);
        Assert.Contains("Buy my hats!  Spam, Scam", reports[0]);
        Assert.DoesNotContain('\u001b', reports[0]);

        _server.RunCommand("hide", "comment", $"{comment}");
        Assert.Empty(ListComments().Comments!);
        Assert.Single(_server.RunCommand("reports").Split('\n', StringSplitOptions.RemoveEmptyEntries));
        _server.RunCommand("hide", "map", $"{_map}");
        Assert.Throws<HostException>(() => _server.RunCommand("feature", $"{_map}"));
        Assert.Equal([0, 1, 1], new[] { _ben, carl, _anna }.Select(player => player.Post<GetMapsDataResponse>(ApiPaths.MapsGet, new GetMapsDataRequest { MapIds = [_map] }).Maps!.Count));
        Assert.Equal((GameError.MapIsNotFound, GameError.None), (PostComment(_ben, "Where is it?").Error, PostComment(carl, "I still have it.").Error));
        Assert.Contains("There are no open reports.", _server.RunCommand("reports"));

        _server.RunCommand("show", "map", $"{_map}");
        _server.RunCommand("feature", $"{_map}");
        Assert.Contains(_ben.Post<FeaturedMapsResponse>(ApiPaths.MapsFeatured).Featurings!, map => map.Type == MapFeatureType.WeRecommend && map.Map!.Id == _map);
        Assert.Throws<HostException>(() => _server.RunCommand("hide", "comment", "99"));
    }
}
