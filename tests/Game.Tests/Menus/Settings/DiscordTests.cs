using Microsoft.AspNetCore.Http;
using Mirevale.Data;
using Mirevale.Menus.Settings;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Tests.Online;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Menus.Settings;

public class DiscordTests
{
    [Fact]
    public void Account_can_be_linked_in_the_browser_and_unlinked()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Play.Start();
        play.Until(() => Network.ApiClient is { IsFullAccount: true });
        Game.Config<ServerRemoteConfig>().HasDiscord = true;
        ScreenManager.inst.Create(new SettingsScreenData { OpensAccountTab = true });
        play.Wait(0.5);
        DiscordSettings discord = Scenes.First<DiscordSettings>()!;

        play.Tap("Link your account");
        play.Until(() => Scenes.First<MessageScreen>() is { IsShown: true });
        Assert.StartsWith("Discord isn't responding", Scenes.First<MessageScreen>()!.MessageText.Text);
        play.Tap("OK");
        play.Wait(0.5);

        var linked = new PlayerModel { ExternalAccounts = [new() { Platform = ExternalAccountPlatform.Discord, Username = "<b>anna" }] };
        server.Intercept = (call, next) => call.Request.Path.Value![1..] switch
        {
            ApiPaths.DiscordConnect => Respond(call, new DiscordConnectResponse { Success = true, OAuthURL = "https://discord.example/allow" }),
            ApiPaths.PlayerGet => Respond(call, new PlayerDataResponse { Player = linked }),
            ApiPaths.DiscordDisconnect => Respond(call, new DiscordDisconnectResponse { Success = true }),
            _ => next(call),
        };
        play.Tap("Link your account");
        play.Until(() => discord.LinkedMark.Active);
        Assert.Contains(RichText.Escape("<b>anna"), discord.LinkButton.Text!.Text);
        play.Wait(0.5);
        play.Tap(discord.UnlinkButton.Object.Position);
        play.Until(() => !discord.LinkedMark.Active);
    }

    static Task Respond(HttpContext call, object response) => call.Response.WriteAsync(JsonUtils.Serializer.Serialize(response));
}
