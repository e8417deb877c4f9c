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

public class CommunityTests
{
    /// <summary>Whatever stands there already, from a server that checks nothing.</summary>
    static readonly string[] Nasty = ["<size=500>Big</size>", new('\n', 150), new('W', 5000), string.Concat(Enumerable.Repeat("e" + new string('\u0301', 60), 20))];

    [Fact]
    public void Who_has_no_name_chooses_one_and_writes_and_the_maker_reads_it()
    {
        using var server = new TestServer();
        using var computer = new Computer(server);
        using Visitor maker = Visitor.Player(server);
        MapDto map = maker.Publish(MapTests.Map(static meta => (meta.Name, meta.Description) = ("A\n\n\nmap", new('\n', 90)))).MapMetadata!;
        Assert.Equal("A   map", map.Name);
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        db.Execute("UPDATE players SET name = @name WHERE id = @Id", new { maker.Id, name = "a" + new string('\n', 15) });
        foreach (string text in Nasty)
            db.Execute("INSERT INTO comments (map, player, time, text) VALUES (@Id, @maker, 0, @text)", new { map.Id, maker = maker.Id, text });
        computer.SignIn(Computer.NewPlayer(server));
        using Play play = Play.Start(new StartOptions { Data = computer.Data, DeveloperMode = true });
        play.Until(static () => Game.IsMenu && Network.ApiClient is { IsFullAccount: true });
        Korvo.Console.MoveDevButton();   // it would lie over "Join in"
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
        play.Hold(Key.Escape, 0.05);   // nobody has brought him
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

        CommentDto comment = maker.Ask<ListMapCommentsResponse>(ApiPaths.CommentsList, new ListMapCommentsRequest { MapId = map.Id, Sort = ListMapCommentsRequest.SortStrategy.Likes }).Comments![0];
        Assert.Equal(("benedict", "How do you get up there?", 1), (comment.Player!.Username, comment.Text, comment.Likes));
        play.Tap("How do you get up there?");
        play.Wait(0.3);
        play.Tap("Report");            // also what he likes
        play.Wait(0.5);
        foreach (string reason in new[] { "Scam", "Spam", "Stolen", "Offensive" })
            play.Tap(reason);
        play.Tap("Send");
        play.Wait(0.5);
        Assert.Contains("Spam, Stolen, Offensive", server.Do("reports"));
        play.Hold(Key.Enter, 0.05);
        play.Wait(0.5);
        play.Hold(Key.Escape, 0.05);
        play.Wait(0.5);
        Assert.Equal("How do you get up there?", Scenes.First<MapComments>()!.CommentsView.GetInChildren<CommentView>()!.CommentText.Text);
    }

    [Fact]
    public void Whom_the_host_has_signed_out_signs_in_on_a_maps_page_and_reads_on()
    {
        using var letters = new Letterbox();
        using var server = new TestServer();
        using var computer = new Computer(server);
        using Visitor maker = Visitor.Player(server);
        MapDto map = maker.Publish(MapTests.Map()).MapMetadata!;
        computer.SignIn(Computer.NewPlayer(server), "ann@example.org");
        using Play play = Play.Start(new StartOptions { Data = computer.Data, DeveloperMode = true });
        play.Until(static () => Game.IsMenu && Network.ApiClient is { IsFullAccount: true });
        Network.ApiClient!.IsLoggedIn.Value = false;
        Network.ApiClient.ClearJwt();   // found out in a level
        MapManager.inst.TryOpenOnlineMap(map);
        play.Tap("signed out/SignIn.Title", within: 5);
        play.Tap("AuthProvider.email", within: 5);
        play.Wait(0.2);
        play.Type("ann@example.org");
        play.Hold(Key.Enter, 0.05);
        play.Wait(1);
        play.Type(letters.LastCode);
        play.Hold(Key.Enter, 0.05);
        play.Until(static () => Scenes.First<MapComments>() is { Content.Active: true, LoadingComments.Active: false });
    }

    /// <summary>Page by page, whatever he clicks. What he writes himself he sees first, in the list and on the map's page.</summary>
    [Fact]
    public void All_comments_are_read_in_both_orders()
    {
        using var server = new TestServer();
        using var computer = new Computer(server);
        using Visitor maker = Visitor.Player(server);
        MapDto map = maker.Publish(MapTests.Map()).MapMetadata!;
        int player = Computer.NewPlayer(server);
        using (SqliteConnection db = server.Services.GetRequiredService<Database>().Open())
        {
            db.Execute("UPDATE players SET name = 'ben' WHERE id = @player", new { player });
            for (int i = 1; i <= 45; i++)
                db.Execute("INSERT INTO comments (map, player, time, text) VALUES (@Id, @maker, 0, @text)", new { map.Id, maker = maker.Id, text = $"Comment {i}" });
            db.Execute("INSERT INTO comment_likes SELECT id, player FROM comments WHERE text = 'Comment 7'");
        }
        computer.SignIn(player);
        using Play play = Play.Start(new StartOptions { Data = computer.Data, DeveloperMode = true });
        play.Until(static () => Game.IsMenu && Network.ApiClient is { IsFullAccount: true });
        Korvo.Console.MoveDevButton();   // it would lie over "Join in"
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
        Assert.Contains("Comment 7  Spam", server.Do("reports"));

        play.Tap("Join in");
        play.Wait(0.5);
        int[] newest = [.. Enumerable.Range(1, 45).Reverse()];
        Assert.Equal([7, .. newest.Where(static i => i != 7)], ReadAll());
        play.Tap("Newest");
        play.Wait(0.5);
        for (int i = 0; i < 9; i++)
            play.Hold(Key.PageUp, 0.05);
        play.Wait(0.5);
        Assert.Equal(newest, ReadAll());
        for (int i = 0; i < 9; i++)
            play.Hold(Key.PageDown, 0.05);
        play.Wait(0.5);
        play.Hold(Key.PageUp, 0.05);
        play.Wait(0.5);
        Assert.Equal(newest[20..40], Seen());

        play.AllowError(ApiPaths.CommentsList);
        server.Refuse(ApiPaths.CommentsList);
        play.Hold(Key.PageUp, 0.05);
        play.Wait(1);
        server.Trouble = static (call, next) => next(call);
        play.Hold(Key.PageUp, 0.05);   // once more
        play.Wait(0.5);
        Assert.Equal(newest[..20], Seen());

        play.AllowError(ApiPaths.CommentsPublish);
        server.Refuse(ApiPaths.CommentsPublish);
        play.Tap("Write");
        play.Wait(0.5);
        play.Type("Comment 46");
        play.Hold(Key.Enter, 0.05);
        play.Wait(1);
        server.Trouble = static (call, next) => next(call);
        play.Tap("Write");
        play.Wait(0.5);
        play.Hold(Key.Enter, 0.05);    // it still stands there
        play.Wait(0.5);
        Assert.Equal(46, Seen()[0]);

        Network.ApiClient!.LogOut();   // as if the host had sent him away meanwhile
        play.Tap("Write");
        play.Wait(0.5);
        Assert.True(Scenes.First<LoginScreen>().Exists());
        play.Hold(Key.Escape, 0.05);
        play.Wait(0.5);
        play.Hold(Key.Escape, 0.05);
        play.Wait(0.5);
        Assert.Equal([46, 7, 45], Seen()[..3]);

        int[] ReadAll()
        {
            List<int> all = [.. Seen()];
            for (int page = 1; page < 3; page++)
            {
                play.Hold(Key.PageDown, 0.05);
                play.Wait(0.5);
                all.AddRange(Seen());
            }
            return [.. all];
        }

        static int[] Seen()
        {
            CommentSectionView section = Scenes.First<MapCommunityScreen>()?.CommentSectionView ?? Scenes.First<MapComments>()!.CommentsView;
            return [.. section.Container.Children.Select(static row => int.Parse(row.Get<CommentView>()!.CommentText.Text.Split(' ')[1]))];
        }
    }

    /// <summary>Only an administrator gets a code.</summary>
    [Theory]
    [InlineData(RoleType.Player, false, false)]
    [InlineData(RoleType.Moderator, true, false)]
    [InlineData(RoleType.Admin, true, true)]
    public void Who_watches_over_the_server_reads_its_reports(RoleType role, bool reads, bool getsCode)
    {
        using var server = new TestServer();
        using var computer = new Computer(server);
        using Visitor maker = Visitor.Player(server);
        int player = Computer.NewPlayer(server), map = maker.Publish(MapTests.Map()).MapMetadata!.Id;
        maker.Ask<ReportSubmitResponse>(ApiPaths.ReportsSubmit, new ReportSubmitRequest { TargetType = ReportTargetType.Map, TargetId = $"{map}", Reasons = ["Stolen"], Comment = "<size=500>" });
        using (SqliteConnection db = server.Services.GetRequiredService<Database>().Open())
            db.Execute("UPDATE players SET role = @role, name = 'mira' WHERE id = @player", new { role, player });
        computer.SignIn(player);
        using Play play = Play.Start(new StartOptions { Data = computer.Data, DeveloperMode = true });
        play.Until(static () => Game.IsMenu && Network.ApiClient is { IsFullAccount: true });
        play.Wait(0.5);
        play.Hold(Key.D6, 0.05);
        play.Wait(1);
        var screen = Scenes.First<ModeratorScreen>();
        Assert.Equal(reads, screen != null);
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
