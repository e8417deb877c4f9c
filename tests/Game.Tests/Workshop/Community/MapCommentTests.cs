using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Online.Reporting;
using Mirevale.Online.SignIn;
using Mirevale.Server.Core;
using Mirevale.Tests.Online;
using Mirevale.Tests.Online.CloudSaves;
using Mirevale.Tests.Server;
using Mirevale.Tests.Server.Maps;
using Mirevale.Workshop.Community;

namespace Mirevale.Tests.Workshop.Community;

public class MapCommentTests
{
    /// <summary>Texts that a server without any checks might send.</summary>
    static readonly string[] HostileTexts = ["<size=500>Big</size>", new('\n', 150), new('W', 5000), string.Concat(Enumerable.Repeat("e" + new string('\u0301', 60), 20))];

    [Fact]
    public void Player_without_a_name_chooses_one_and_posts_a_comment()
    {
        using var server = new TestServer();
        using var computer = new TestComputer(server);
        using TestClient creator = TestClient.SignIn(server);
        MapDto map = creator.Publish(MapTests.CreatePackage(static meta => (meta.Name, meta.Description) = ("A\n\n\nmap", new('\n', 90)))).MapMetadata!;
        Assert.Equal("A   map", map.Name);
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        db.Execute("UPDATE players SET name = @name WHERE id = @Id", new { creator.Id, name = "a" + new string('\n', 15) });
        foreach (string text in HostileTexts)
            db.Execute("INSERT INTO comments (map, player, time, text) VALUES (@Id, @maker, 0, @text)", new { map.Id, maker = creator.Id, text });
        computer.SignIn(TestComputer.CreatePlayer(server));
        using Play play = Play.Start(new StartOptions { DataFolder = computer.DataFolder, DeveloperMode = true });
        play.Until(static () => Game.IsMenu && Network.ApiClient is { IsFullAccount: true });
        Korvo.Console.MoveDevButton();   // the developer button would cover "Join in"
        MapManager.inst.TryOpenOnlineMap(map);
        play.Until(static () => Scenes.First<CommentView>() != null);
        play.Wait(0.5);
        Assert.All(Scenes.First<MapComments>()!.CommentsView.Container.Children, static row => Assert.InRange(row.Get<UiRect>()!.Size.Y, 60, 420));

        play.Tap("Join in");
        play.Wait(0.5);
        play.Type("benedict");
        play.Wait(1);
        play.Hold(Key.Enter, 0.05);
        play.Wait(1);
        play.Hold(Key.Escape, 0.05);   // skips the question about who invited the player
        play.Until(static () => Scenes.First<MapCommunityScreen>() is { IsShown: true });
        play.Tap("Write");
        play.Wait(0.5);
        play.Type("How do you get up there?");
        play.Hold(Key.Enter, 0.05);
        play.Wait(1);
        play.Tap("How do you get up there?");
        play.Wait(0.3);
        play.Tap("Like");
        play.Wait(0.5);

        CommentDto comment = creator.Post<ListMapCommentsResponse>(ApiPaths.CommentsList, new ListMapCommentsRequest { MapId = map.Id, Sort = ListMapCommentsRequest.SortStrategy.Likes }).Comments![0];
        Assert.Equal(("benedict", "How do you get up there?", 1), (comment.Player!.Username, comment.Text, comment.Likes));
        play.Tap("How do you get up there?");
        play.Wait(0.3);
        play.Tap("Report");   // players can even report a comment they like
        play.Wait(0.5);
        foreach (string reason in new[] { "Scam", "Spam", "Stolen", "Offensive" })
            play.Tap(reason);
        play.Tap("Send");
        play.Wait(0.5);
        Assert.Contains("Spam, Stolen, Offensive", server.RunCommand("reports"));
        play.Hold(Key.Enter, 0.05);
        play.Wait(0.5);
        play.Hold(Key.Escape, 0.05);
        play.Wait(0.5);
        Assert.Equal("How do you get up there?", Scenes.First<MapComments>()!.CommentsView.GetInChildren<CommentView>()!.CommentText.Text);
    }

    [Fact]
    public void Signed_out_player_can_sign_in_on_a_maps_page()
    {
        using var mailReader = new ConsoleMailReader();
        using var server = new TestServer();
        using var computer = new TestComputer(server);
        using TestClient creator = TestClient.SignIn(server);
        MapDto map = creator.Publish(MapTests.CreatePackage()).MapMetadata!;
        computer.SignIn(TestComputer.CreatePlayer(server), "ann@example.org");
        using Play play = Play.Start(new StartOptions { DataFolder = computer.DataFolder, DeveloperMode = true });
        play.Until(static () => Game.IsMenu && Network.ApiClient is { IsFullAccount: true });
        Network.ApiClient!.IsLoggedIn.Value = false;
        Network.ApiClient.ClearJwt();   // as if the session had expired during a level
        MapManager.inst.TryOpenOnlineMap(map);
        play.Tap("signed out/SignIn.Title", within: 5);
        play.Tap("AuthProvider.email", within: 5);
        play.Wait(0.2);
        play.Type("ann@example.org");
        play.Hold(Key.Enter, 0.05);
        play.Wait(1);
        play.Type(mailReader.LastCode);
        play.Hold(Key.Enter, 0.05);
        play.Until(static () => Scenes.First<MapComments>() is { Content.Active: true, LoadingComments.Active: false });
    }

    /// <summary>The player's own new comment comes first, both in the list and on the map's page.</summary>
    [Fact]
    public void All_comments_are_listed_in_both_orders()
    {
        using var server = new TestServer();
        using var computer = new TestComputer(server);
        using TestClient creator = TestClient.SignIn(server);
        MapDto map = creator.Publish(MapTests.CreatePackage()).MapMetadata!;
        int player = TestComputer.CreatePlayer(server);
        using (SqliteConnection db = server.Services.GetRequiredService<Database>().Open())
        {
            db.Execute("UPDATE players SET name = 'ben' WHERE id = @player", new { player });
            for (int i = 1; i <= 45; i++)
                db.Execute("INSERT INTO comments (map, player, time, text) VALUES (@Id, @maker, 0, @text)", new { map.Id, maker = creator.Id, text = $"Comment {i}" });
            db.Execute("INSERT INTO comment_likes SELECT id, player FROM comments WHERE text = 'Comment 7'");
        }
        computer.SignIn(player);
        using Play play = Play.Start(new StartOptions { DataFolder = computer.DataFolder, DeveloperMode = true });
        play.Until(static () => Game.IsMenu && Network.ApiClient is { IsFullAccount: true });
        Korvo.Console.MoveDevButton();   // the developer button would cover "Join in"
        MapManager.inst.TryOpenOnlineMap(map);
        play.Until(static () => Scenes.First<CommentView>() != null);
        play.Wait(0.5);
        play.Tap("Comment 7");
        play.Wait(0.3);
        play.Tap("Like");
        play.Wait(0.5);
        play.Tap("Comment 7");
        play.Wait(0.3);
        play.Tap("Report");
        play.Wait(0.5);
        play.Tap("Spam");
        play.Tap("Send");
        play.Wait(0.5);
        play.Hold(Key.Enter, 0.05);
        play.Wait(0.5);
        Assert.Contains("Comment 7  Spam", server.RunCommand("reports"));

        play.Tap("Join in");
        play.Wait(0.5);
        int[] newest = [.. Enumerable.Range(1, 45).Reverse()];
        Assert.Equal([7, .. newest.Where(static i => i != 7)], ReadAllPages());
        play.Tap("Newest");
        play.Wait(0.5);
        for (int i = 0; i < 9; i++)
            play.Hold(Key.PageUp, 0.05);
        play.Wait(0.5);
        Assert.Equal(newest, ReadAllPages());
        for (int i = 0; i < 9; i++)
            play.Hold(Key.PageDown, 0.05);
        play.Wait(0.5);
        play.Hold(Key.PageUp, 0.05);
        play.Wait(0.5);
        Assert.Equal(newest[20..40], GetCommentNumbers());

        play.AllowError(ApiPaths.CommentsList);
        server.FailRequests(ApiPaths.CommentsList);
        play.Hold(Key.PageUp, 0.05);
        play.Wait(1);
        server.Intercept = static (call, next) => next(call);
        play.Hold(Key.PageUp, 0.05);   // tries again
        play.Wait(0.5);
        Assert.Equal(newest[..20], GetCommentNumbers());

        play.AllowError(ApiPaths.CommentsPublish);
        server.FailRequests(ApiPaths.CommentsPublish);
        play.Tap("Write");
        play.Wait(0.5);
        play.Type("Comment 46");
        play.Hold(Key.Enter, 0.05);
        play.Wait(1);
        server.Intercept = static (call, next) => next(call);
        play.Tap("Write");
        play.Wait(0.5);
        play.Hold(Key.Enter, 0.05);   // the text is still in the field
        play.Wait(0.5);
        Assert.Equal(46, GetCommentNumbers()[0]);

        Network.ApiClient!.LogOut();   // as if the server had signed the player out
        play.Tap("Write");
        play.Wait(0.5);
        Assert.True(Scenes.First<LoginScreen>().Exists());
        play.Hold(Key.Escape, 0.05);
        play.Wait(0.5);
        play.Hold(Key.Escape, 0.05);
        play.Wait(0.5);
        Assert.Equal([46, 7, 45], GetCommentNumbers()[..3]);

        int[] ReadAllPages()
        {
            List<int> all = [.. GetCommentNumbers()];
            for (int page = 1; page < 3; page++)
            {
                play.Hold(Key.PageDown, 0.05);
                play.Wait(0.5);
                all.AddRange(GetCommentNumbers());
            }
            return [.. all];
        }

        static int[] GetCommentNumbers()
        {
            CommentSectionView section = Scenes.First<MapCommunityScreen>()?.CommentSectionView ?? Scenes.First<MapComments>()!.CommentsView;
            return [.. section.Container.Children.Select(static row => int.Parse(row.Get<CommentView>()!.CommentText.Text.Split(' ')[1]))];
        }
    }

    /// <summary>Only administrators can also request a login code.</summary>
    [Theory]
    [InlineData(RoleType.Player, false, false)]
    [InlineData(RoleType.Moderator, true, false)]
    [InlineData(RoleType.Admin, true, true)]
    public void Only_moderators_can_read_reports(RoleType role, bool canRead, bool getsCode)
    {
        using var server = new TestServer();
        using var computer = new TestComputer(server);
        using TestClient creator = TestClient.SignIn(server);
        int player = TestComputer.CreatePlayer(server), map = creator.Publish(MapTests.CreatePackage()).MapMetadata!.Id;
        creator.Post<ReportSubmitResponse>(ApiPaths.ReportsSubmit, new ReportSubmitRequest { TargetType = ReportTargetType.Map, TargetId = $"{map}", Reasons = ["Stolen"], Comment = "<size=500>" });
        using (SqliteConnection db = server.Services.GetRequiredService<Database>().Open())
            db.Execute("UPDATE players SET role = @role, name = 'mira' WHERE id = @player", new { role, player });
        computer.SignIn(player);
        using Play play = Play.Start(new StartOptions { DataFolder = computer.DataFolder, DeveloperMode = true });
        play.Until(static () => Game.IsMenu && Network.ApiClient is { IsFullAccount: true });
        play.Wait(0.5);
        play.Hold(Key.D6, 0.05);
        play.Wait(1);
        var screen = Scenes.First<ModeratorScreen>();
        Assert.Equal(canRead, screen != null);
        if (screen == null)
            return;
        var texts = new List<Label>();
        screen.Reports.GetAllInChildren(texts);
        Assert.Contains(texts, static text => text.Text.StartsWith("Stolen"));
        Assert.Equal(getsCode, screen.RequestAuthCodeButton.Object.Active);
        if (!getsCode)
            return;
        screen.RequestAuthCodeButton.Click();
        play.Wait(0.5);
        Assert.Equal(Scenes.First<MessageScreen>()!.MessageText.Text, App.Clipboard);
    }
}
