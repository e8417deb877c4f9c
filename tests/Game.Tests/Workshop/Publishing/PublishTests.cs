using Microsoft.AspNetCore.Http;
using Mirevale.Maps.Storage;
using Mirevale.Menus;
using Mirevale.Online;
using Mirevale.Online.SignIn;
using Mirevale.Tests.Maps;
using Mirevale.Tests.Online;
using Mirevale.Tests.Server;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Text;
using Mirevale.Workshop.MapPage;
using Mirevale.Workshop.Publishing;

namespace Mirevale.Tests.Workshop.Publishing;

public sealed class PublishTests : IDisposable
{
    const string Start = """{ "Type": 6 }""";

    readonly TestServer _server = new(isPrivate: true);   // where he has an account at once
    readonly Visitor _friend;
    readonly Play _play = Play.Start();

    public PublishTests()
    {
        _friend = Visitor.Player(_server);
        _play.Until(static () => Network.ApiClient!.IsFullAccount);
    }

    public void Dispose()
    {
        _play.Dispose();
        _friend.Dispose();
        _server.Dispose();
    }

    static PublishMapScreen Screen => Scenes.First<PublishMapScreen>()!;

    /// <summary>By the buttons that he sees. His name is asked for first.</summary>
    [Fact]
    public void A_newcomer_publishes_his_map_and_a_friend_finds_it()
    {
        MapController map = _play.BuildMap(Start);
        FlowManager.ShowMap(map);
        _play.Wait(1);
        _play.Tap("Publish");
        _play.Wait(0.5);
        _play.Type("mireille");
        _play.Hold(Key.Enter, 0.05);
        _play.Until(static () => Scenes.First<EnterReferrerScreen>() is { IsShown: true });
        _play.Tap("Skip");   // he knows nobody who invited him
        _play.Until(static () => Screen is { IsShown: true });
        Type(Screen.DescriptionInput, "Mind the\nduck!");
        Type(Screen.PriceInput, "25");
        Tap(Screen.TagsButton);
        _play.Tap("Funny");
        _play.Tap("OK");
        _play.Wait(0.5);
        Tap(Screen.PublishButton);
        _play.Type("Duck!");   // it had no name
        _play.Hold(Key.Enter, 0.05);
        _play.Wait(0.5);
        _play.Tap("Yes", within: 1);
        _play.Until(static () => Scenes.First<PublishedMapScreen>() is { IsShown: true });

        MapDto found = Assert.Single(_friend.Ask<ListMapsResponse>(ApiPaths.MapsList).Maps!);
        Assert.Equal(("Duck!", "Mind the duck!", 25, "mireille"), (found.Name, found.Description, (int)found.StoreItem!.Price, found.Creator!.Username));
        Assert.Equal(["Funny"], found.Tags);
        Assert.Equal((false, true, 0), (map.Model.Meta.IsPublished, map.Model.Meta.CanEdit, map.Model.Meta.OnlineId));
        Assert.Null(Scenes.First<MapScreen>());
    }

    /// <summary>What he enters, what he reads above the button, and what stays in the map.</summary>
    [Theory]
    [InlineData("description", 101, "TextValidationConstraint.TooLong", "")]
    [InlineData("price", 1001, "PriceMinMax", "0")]
    [InlineData("price", null, "PriceIncorrectFormat", "0")]
    public void What_the_server_would_refuse_isnt_sent(string field, int? value, string sentence, string kept)
    {
        MapController map = Open();
        Type(field == "price" ? Screen.PriceInput : Screen.DescriptionInput, field == "price" ? $"{value}" : new('a', value!.Value));
        Tap(Screen.PublishButton);
        _play.Wait(0.5);
        Assert.Equal(MFormat.Localize(sentence, field == "price" ? [0, 1000, MFormat.CurrencyIconStr(CurrencyType.Coins)] : [MFormat.Localize("MapDescription")]), Screen.ErrorText.Text.Trim());
        Assert.Null(Scenes.First<MessageScreen>());
        Assert.Equal(kept, field == "price" ? $"{map.Model.Meta.PublishingPrice}" : map.Model.Meta.Description);
    }

    [Fact]
    public void A_map_without_a_picture_gets_one_on_the_way()
    {
        MapController map = Open();
        Assert.False(map.HasCustomIcon);
        (map.Model.Meta.IsImported, map.Model.Meta.ImportDate) = (true, map.Model.Meta.LastEditDate);   // a friend's
        _play.Wait(map.Meta.SaveToFile());
        _play.Tap("Take its picture");
        _play.Until(static () => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        _play.Wait(0.5);
        _play.Tap("Take it");
        _play.Until(static () => Game.IsMenu && Scenes.First<PublishMapScreen>() is { IsShown: true });
        Assert.Equal((true, false, false), (map.HasCustomIcon, Screen.PictureButton.Object.Active, map.Model.IsUnmodifiedImport));
    }

    /// <summary>The window may close over it.</summary>
    [Fact]
    public void What_he_says_of_a_map_is_saved_at_once_but_not_what_he_was_building()
    {
        MapController map = Open();
        map.Content.SetDirty(true);
        (map.Model.Meta.IsImported, map.Model.Meta.ImportDate) = (true, map.Model.Meta.LastEditDate);   // a friend's
        Screen.DescriptionInput.Edit();
        Screen.DescriptionInput.End();
        Assert.True(map.Model.IsUnmodifiedImport);   // he has only looked
        Type(Screen.DescriptionInput, "Mind it!");
        Tap(Screen.TagsButton);
        Assert.Equal((false, true, false), (map.Meta.IsDirty.Value, map.Content.IsDirty.Value, map.Model.IsUnmodifiedImport));
        Assert.Equal("Mind it!", _play.Result(map.LoadSavedCopy()).Model.Description);
    }

    [Fact]
    public void Eleven_megabytes_are_too_much()
    {
        MapController map = Open();
        byte[] noise = new byte[11 << 20];
        new Random(1).NextBytes(noise);
        map.Screenshots[0].LoadFromBytes(noise);
        map.Screenshots[0].SetDirty(true);
        Assert.Equal(MFormat.Localize("PublishMap.Refused.FileIsTooBig"), Publish());
        Assert.Equal((0, false, true), (Listed(), map.Model.Meta.IsPublished, map.Model.Meta.CanEdit));
    }

    static readonly Dictionary<string, Func<HttpContext, RequestDelegate, Task>> Cuts = new()
    {
        { "before it has all", static async (call, _) => { await call.Request.Body.ReadExactlyAsync(new byte[100]); call.Abort(); } },
        { "before it answers", static async (call, server) => { call.Response.Body = Stream.Null; await server(call); call.Abort(); } },
    };

    /// <summary>Either the map is there as a whole or not at all, and the player learns it when he tries again.</summary>
    [Theory]
    [InlineData("before it has all", 0)]
    [InlineData("before it answers", 1)]
    public void The_server_is_gone_halfway(string when, int published)
    {
        _play.AllowError(ApiPaths.MapsPublish);
        MapController map = Open();
        _server.Trouble = (call, server) => call.Request.Path == $"/{ApiPaths.MapsPublish}" ? Cuts[when](call, server) : server(call);
        Assert.Equal(MFormat.Localize("PublishMap.NoAnswer"), Publish());
        Assert.False(map.Model.Meta.IsPublished);
        Assert.Equal(published, Listed());
        _play.Tap("OK");
        _play.Wait(0.5);

        _server.Trouble = static (call, server) => server(call);
        if (published == 0)
            Publish();
        else
        {
            Assert.Equal(MFormat.Localize("PublishMap.IsThere.Message"), Publish());
            _play.Tap("Its page");
        }
        _play.Until(static () => Scenes.First<PublishedMapScreen>() is { IsShown: true });
        Assert.Equal(1, Listed());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_banned_while_he_publishes_or_downloads_a_map_reads_nothing_else(bool publishes)
    {
        if (publishes)
            Open();
        else
            _play.Wait(MapManager.inst.TryFetchAndOpenOnlineMap(_friend.Publish(MapTemplates.Bake("MapTemplates/Meadow")).MapMetadata!.Id));
        _play.Wait(0.5);
        _server.Trouble = static (call, server) =>
        {
            if (call.Request.Headers.Authorization.Count == 0)
                return server(call);
            (call.Response.StatusCode, call.Response.Headers[GameCommon.ReasonHeader]) = (StatusCodes.Status401Unauthorized, GameCommon.BannedReason);
            return Task.CompletedTask;
        };
        if (publishes)
            Publish();
        else
            _play.Tap("Download");
        _play.Wait(1);
        var read = new List<MessageScreen>();
        Scenes.All(read);
        Assert.Equal([MFormat.Localize("SignIn.Banned")], read.Select(static message => message.MessageText.Text));
    }

    /// <summary>A published map stays as it is, and five a day are enough.</summary>
    [Fact]
    public void What_is_there_already_is_published_as_a_copy_until_the_day_is_full()
    {
        MapController map = Open();
        map.Model.Meta.Name = new('n', GameCommon.MaxMapNameLength);
        for (int i = 0; i < GameCommon.MapPublishCapPerDay; i++)
        {
            Publish();
            _play.Until(static () => Scenes.First<PublishedMapScreen>() is { IsShown: true });
            ScreenManager.inst.HideAll();
            _play.Wait(0.5);
            ScreenManager.inst.Create(new PublishMapScreenData(map));
            _play.Wait(0.5);
            Assert.Equal(MFormat.Localize("PublishMap.IsThere.Message"), Publish());
            _play.Tap("Publish a copy");
            _play.Wait(1);
            map = MapManager.inst.MapControllers[^1];
        }
        Assert.Equal(MFormat.Localize("PublishMap.Refused.TooManyPublishMapRequests"), Publish());
        Assert.Equal(GameCommon.MapPublishCapPerDay, Listed());
    }

    MapController Open()
    {
        MapController map = _play.BuildMap(Start);
        map.Model.Meta.Name = "Mind the duck";
        ScreenManager.inst.Create(new PublishMapScreenData(map));
        _play.Wait(0.5);
        return map;
    }

    /// <summary>Gives what he reads then.</summary>
    string? Publish()
    {
        Tap(Screen.PublishButton);
        _play.Tap("Yes", within: 1);
        _play.Wait(0.5);
        _play.Until(static () => Scenes.First<MessageScreen>() != null || Scenes.First<PublishMapScreen>() == null);
        return Scenes.First<MessageScreen>()?.MessageText.Text;
    }

    int Listed() => _friend.Ask<ListMapsResponse>(ApiPaths.MapsList).PageData!.TotalResults;

    void Type(TextField field, string text)
    {
        Tap(field);
        _play.Type(text);
    }

    void Tap(Component piece)
    {
        _play.Tap(piece.Object.Position);
        _play.Wait(0.3);
    }
}
