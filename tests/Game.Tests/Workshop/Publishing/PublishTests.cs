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
    const string StartPointJson = """{ "Type": 6 }""";

    readonly TestServer _server = new(isPrivate: true);   // a private server signs new players in automatically
    readonly TestClient _friend;
    readonly Play _play = Play.Start();

    public PublishTests()
    {
        _friend = TestClient.SignIn(_server);
        _play.Until(static () => Network.ApiClient!.IsFullAccount);
    }

    public void Dispose()
    {
        _play.Dispose();
        _friend.Dispose();
        _server.Dispose();
    }

    static PublishMapScreen Screen => Scenes.First<PublishMapScreen>()!;

    /// <summary>The player only uses visible buttons, and has to choose a name first.</summary>
    [Fact]
    public void New_player_publishes_a_map_and_a_friend_finds_it()
    {
        MapController map = _play.BuildMap(StartPointJson);
        FlowManager.ShowMap(map);
        _play.Wait(1);
        _play.Tap("Publish");
        _play.Wait(0.5);
        _play.Type("mireille");
        _play.Hold(Key.Enter, 0.05);
        _play.Until(static () => Scenes.First<EnterReferrerScreen>() is { IsShown: true });
        _play.Tap("Skip");   // the question about who invited the player
        _play.Until(static () => Screen is { IsShown: true });
        Type(Screen.DescriptionInput, "Mind the\nduck!");
        Type(Screen.PriceInput, "25");
        Tap(Screen.TagsButton);
        _play.Tap("Funny");
        _play.Tap("OK");
        _play.Wait(0.5);
        Tap(Screen.PublishButton);
        _play.Type("Duck!");   // the map has no name yet
        _play.Hold(Key.Enter, 0.05);
        _play.Wait(0.5);
        _play.Tap("Yes", within: 1);
        _play.Until(static () => Scenes.First<PublishedMapScreen>() is { IsShown: true });

        MapDto found = Assert.Single(_friend.Post<ListMapsResponse>(ApiPaths.MapsList).Maps!);
        Assert.Equal(("Duck!", "Mind the duck!", 25, "mireille"), (found.Name, found.Description, (int)found.StoreItem!.Price, found.Creator!.Username));
        Assert.Equal(["Funny"], found.Tags);
        Assert.Equal((false, true, 0), (map.Model.Meta.IsPublished, map.Model.Meta.CanEdit, map.Model.Meta.OnlineId));
        Assert.Null(Scenes.First<MapScreen>());
    }

    [Theory]
    [InlineData("description", 101, "TextValidationConstraint.TooLong", "")]
    [InlineData("price", 1001, "PriceMinMax", "0")]
    [InlineData("price", null, "PriceIncorrectFormat", "0")]
    public void Invalid_details_are_never_sent_to_the_server(string field, int? value, string errorKey, string savedValue)
    {
        MapController map = Open();
        Type(field == "price" ? Screen.PriceInput : Screen.DescriptionInput, field == "price" ? $"{value}" : new('a', value!.Value));
        Tap(Screen.PublishButton);
        _play.Wait(0.5);
        Assert.Equal(MFormat.Localize(errorKey, field == "price" ? [0, 1000, MFormat.CurrencyIconStr(CurrencyType.Coins)] : [MFormat.Localize("MapDescription")]), Screen.ErrorText.Text.Trim());
        Assert.Null(Scenes.First<MessageScreen>());
        Assert.DoesNotContain(ApiPaths.MapsPublish, _server.RequestedPaths);
        Assert.Equal(savedValue, field == "price" ? $"{map.Model.Meta.PublishingPrice}" : map.Model.Meta.Description);
    }

    [Fact]
    public void Missing_icon_can_be_taken_before_publishing()
    {
        MapController map = Open();
        Assert.False(map.HasCustomIcon);
        (map.Model.Meta.IsImported, map.Model.Meta.ImportDate) = (true, map.Model.Meta.LastEditDate);   // as if imported from a friend
        _play.Wait(map.Meta.SaveToFile());
        _play.Tap("Take a picture");
        _play.Until(static () => Game.IsMapEditor && Game.gameMode is { IsRunning: true });
        _play.Wait(0.5);
        _play.Tap("Take picture");
        _play.Until(static () => Game.IsMenu && Scenes.First<PublishMapScreen>() is { IsShown: true });
        Assert.Equal((true, false, false), (map.HasCustomIcon, Screen.TakeIconButton.Object.Active, map.Model.IsUnmodifiedImport));
    }

    /// <summary>The player may close the game at any time.</summary>
    [Fact]
    public void Details_are_saved_immediately_but_unsaved_edits_are_not()
    {
        MapController map = Open();
        map.Content.SetDirty(true);
        (map.Model.Meta.IsImported, map.Model.Meta.ImportDate) = (true, map.Model.Meta.LastEditDate);   // as if imported from a friend
        Screen.DescriptionInput.StartEditing();
        Screen.DescriptionInput.EndEditing();
        Assert.True(map.Model.IsUnmodifiedImport);   // the player hasn't changed anything
        Type(Screen.DescriptionInput, "Mind it!");
        Tap(Screen.TagsButton);
        Assert.Equal((false, true, false), (map.Meta.IsDirty.Value, map.Content.IsDirty.Value, map.Model.IsUnmodifiedImport));
        Assert.Equal("Mind it!", _play.WaitForResult(map.LoadSavedCopy()).Model.Description);
    }

    [Fact]
    public void Map_of_eleven_megabytes_is_refused()
    {
        MapController map = Open();
        byte[] noise = new byte[11 << 20];
        new Random(1).NextBytes(noise);
        map.Screenshots[0].LoadFromBytes(noise);
        map.Screenshots[0].SetDirty(true);
        Assert.Equal(MFormat.Localize("PublishMap.Refused.FileIsTooBig"), Publish());
        Assert.Equal((0, false, true), (CountListedMaps(), map.Model.Meta.IsPublished, map.Model.Meta.CanEdit));
    }

    static readonly Dictionary<string, Func<HttpContext, RequestDelegate, Task>> Interruptions = new()
    {
        { "during the request", static async (call, _) => { await call.Request.Body.ReadExactlyAsync(new byte[100]); call.Abort(); } },
        { "before the response", static async (call, server) => { call.Response.Body = Stream.Null; await server(call); call.Abort(); } },
    };

    /// <summary>If only the response was lost, the next attempt reports that the map is already online.</summary>
    [Theory]
    [InlineData("during the request", 0)]
    [InlineData("before the response", 1)]
    public void Interrupted_upload_publishes_either_the_whole_map_or_nothing(string interruption, int expectedMapCount)
    {
        _play.AllowError(ApiPaths.MapsPublish);
        MapController map = Open();
        _server.Intercept = (call, server) => call.Request.Path == $"/{ApiPaths.MapsPublish}" ? Interruptions[interruption](call, server) : server(call);
        Assert.Equal(MFormat.Localize("PublishMap.NoAnswer"), Publish());
        Assert.False(map.Model.Meta.IsPublished);
        Assert.Equal(expectedMapCount, CountListedMaps());
        _play.Tap("OK");
        _play.Wait(0.5);

        _server.Intercept = static (call, server) => server(call);
        if (expectedMapCount == 0)
            Publish();
        else
        {
            Assert.Equal(MFormat.Localize("PublishMap.IsThere.Message"), Publish());
            _play.Tap("View map");
        }
        _play.Until(static () => Scenes.First<PublishedMapScreen>() is { IsShown: true });
        Assert.Equal(1, CountListedMaps());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Player_banned_during_an_upload_or_download_sees_only_that_message(bool publishes)
    {
        if (publishes)
            Open();
        else
            _play.Wait(MapManager.inst.TryFetchAndOpenOnlineMap(_friend.Publish(MapTemplates.CreatePackage("MapTemplates/Meadow")).MapMetadata!.Id));
        _play.Wait(0.5);
        _server.Intercept = static (call, server) =>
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
        var messages = new List<MessageScreen>();
        Scenes.All(messages);
        Assert.Equal([MFormat.Localize("SignIn.Banned")], messages.Select(static message => message.MessageText.Text));
    }

    /// <summary>A published map can't be changed, only published again as a copy.</summary>
    [Fact]
    public void Published_map_can_be_published_as_a_copy_up_to_the_daily_limit()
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
        Assert.Equal(GameCommon.MapPublishCapPerDay, CountListedMaps());
    }

    MapController Open()
    {
        MapController map = _play.BuildMap(StartPointJson);
        map.Model.Meta.Name = "Mind the duck";
        ScreenManager.inst.Create(new PublishMapScreenData(map));
        _play.Wait(0.5);
        return map;
    }

    /// <summary>Returns the message the player sees afterwards, if any.</summary>
    string? Publish()
    {
        Tap(Screen.PublishButton);
        _play.Tap("Yes", within: 1);
        _play.Wait(0.5);
        _play.Until(static () => Scenes.First<MessageScreen>() != null || Scenes.First<PublishMapScreen>() == null);
        return Scenes.First<MessageScreen>()?.MessageText.Text;
    }

    int CountListedMaps() => _friend.Post<ListMapsResponse>(ApiPaths.MapsList).PageData!.TotalResults;

    void Type(TextField field, string text)
    {
        Tap(field);
        _play.Type(text);
    }

    void Tap(Component target)
    {
        _play.Tap(target.Object.Position);
        _play.Wait(0.3);
    }
}
