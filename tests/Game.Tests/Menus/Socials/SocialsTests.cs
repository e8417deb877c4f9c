using Mirevale.Economy;
using Mirevale.Menus.Main;
using Mirevale.Menus.Socials;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Widgets.Buttons;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Menus.Socials;

public class SocialsTests
{
    const string Links = """
        [
            { "Id": "chat", "URL": "https://mirevale.example/chat", "SpritePath": "SocialIcons/chat", "OpenReward": { "RewardType": "Currency", "CurrencyType": "Money", "Amount": 300 } },
            { "Id": "program", "URL": "file:///bin/sh", "SpritePath": "SocialIcons/world", "OpenReward": { "RewardType": "Currency", "CurrencyType": "Money", "Amount": 300 } },
            { "Id": "videos", "URL": "http://mirevale.example/videos", "SpritePath": "SocialIcons/video", "OpenReward": { "RewardType": "Currency", "CurrencyType": "Gems", "Amount": 5 } }
        ]
        """;

    [Fact]
    public void Only_links_to_websites_open()
    {
        Assert.Equal(["program"], SocialLinkValidator.ValidateLinks(JArray.Parse(Links).ToObject<List<SocialButton>>()!).Select(error => error.Split('\'')[1]));

        using Play play = Start();
        using var log = new EngineLogRecorder();
        var buttons = new List<MButton>();
        MainMenuCanvas.inst!.MenuSocials.GetAllInChildren(buttons, includeInactive: true);
        foreach (MButton button in buttons)
            button.Click();
        Assert.Equal(["Link opened: https://mirevale.example/chat", "Link opened: http://mirevale.example/videos"], log.Infos.Where(line => line.StartsWith("Link")));
    }

    [Fact]
    public void Visit_pays_only_once_even_after_a_restart()
    {
        using var folder = new TemporaryDataFolder();
        using (Play play = Start(Files.Data))
        {
            Visit(play, seconds: 2);
            Assert.Equal(0, Money);   // 2 seconds don't count as a visit
            Visit(play, seconds: 6);
            Visit(play, seconds: 6);
            Assert.Equal(300, Money);
            Game.DataManager.Save();
        }
        using Play next = Start(Files.Data);
        Visit(next, seconds: 6);
        Assert.Equal(300, Money);
    }

    [Fact]
    public void Incomplete_offers_are_hidden()
    {
        using Play play = Start();
        List<SocialOffer> offers = Game.Config<SocialsWithRewardRemoteConfig>().Offers;
        (offers[0].Id, offers[2].OpenReward) = (null, null);
        Assert.Equal(3, SocialLinkValidator.ValidateLinks(offers).Count());
        ScreenManager.inst.Create(new SocialsScreenData());
        play.Wait(0.5);
        Assert.Null(Scenes.First<SocialOfferDrawer>());
    }

    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static Play Start(string? data = null)
    {
        Play play = Play.Start(new StartOptions { DataFolder = data, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        Game.RemoteConfigs.Merge("Socials", new() { ["MenuButtons"] = JArray.Parse(Links) });
        Game.RemoteConfigs.Merge("SocialsWithReward", new() { ["Offers"] = JArray.Parse(Links) });
        MainMenuCanvas.inst!.MenuSocials.Init();
        return play;
    }

    static void Visit(Play play, double seconds)
    {
        UIContainer screen = ScreenManager.inst.Create(new SocialsScreenData())!;
        play.Wait(0.5);
        play.Tap("SocialOfferDrawer");
        Input.Queue.SetFocus(false);
        play.Wait(seconds);
        Input.Queue.SetFocus(true);
        play.Wait(0.5);
        screen.Hide();
        play.Wait(0.5);
    }
}
