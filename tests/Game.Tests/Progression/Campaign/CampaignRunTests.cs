using Korvo.Ads.Core;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Hud;
using Mirevale.Menus.Campaign;
using Mirevale.Menus.Campaign.Nodes;
using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Stick.Skins;
using Mirevale.Tests.Services.Ads;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Progression.Campaign;

public class CampaignRunTests
{
    static CampaignManager Manager => CampaignManager.inst;
    static CampaignData Data => Manager.GetCampaignData("Jungle");
    static CampaignRunData Run => Data.CurrentRun!;
    static int Hearts => Run.Get(CurrencyType.Heart);
    static int Bank => Run.Get(CurrencyType.Money);
    static int Purse => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static string Next => string.Join(' ', Run.Nodes.Where(static node => node.State.Value is CampaignNodeState.Current or CampaignNodeState.CanChoose).Select(static node => node.Id));

    /// <summary>Levels with "!" are lost once before.</summary>
    [Theory]
    [InlineData("Crash River! Spring Hill Wall! Orchard Camp Road! Picnic Boss", 1050)]
    [InlineData("Crash Treetops Stash Hill Soup Loot Camp Road Picnic Boss", 1900)]
    public void Each_way_leads_to_the_hat(string way, int bank)
    {
        using Play play = Open();
        foreach (string step in way.Split(' '))
        {
            string node = step.TrimEnd('!');
            if (Next.Contains(' '))
                Press(node);
            Assert.Equal(node, Next);
            if (step != node)
                Finish(play, node, won: false);
            if (Manager.GetCampaignInfo("Jungle")!.GetNodeInfo(node) is CampaignNodeInfo_Reward)
                Press(node);
            else
                Finish(play, node, won: true);
        }
        Assert.Equal((true, 10, 3, bank, 0, 2), (Data.Completed, Run.CompletedNodes, Hearts, Bank, Purse, Run.PlayPoints));
        Assert.Contains("Head = Boss_0", $"{Game.DataController.EquipedSkin.Value}");
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Game.IsMenu);
        Assert.Equal(bank, Purse);
        SkinData withHat = Game.DataController.EquipedSkin.Value;
        for (int i = 0; i < 2; i++, Game.DataController.EquipedSkin.Value = withHat)   // older games put it on him beside the shop
        {
            Belongings.TryAddProductToSelect(Game.contentManager.SkinInfos.Find(static outfit => outfit.Type == SkinType.Civilian)!);
            Assert.DoesNotContain("Boss_0", $"{Game.DataController.EquipedSkin.Value}");   // he puts his own on again
        }

        Manager.ShowCampaign("Jungle").Forget();
        play.Until(static () => Manager.MapIsShown);
        Finish(play, "Treetops", won: true);
        Finish(play, "River", won: false);
        Assert.Equal((bank, bank, true), (Purse, Bank, Data.Completed));
    }

    /// <summary>Whoever is torn away finds what he has won, and nothing twice.</summary>
    [Fact]
    public void A_run_outlives_the_end_of_the_program_at_any_moment()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data, DeveloperMode = true };
        string save = Path.Combine(Files.Data, "Data", "GameData.json");
        var kept = new List<(string Save, string Next, int Hearts, int Bank, bool IsLost)>();
        using (Play play = Open(options))
        {
            Keep("Crash", 3, 0);
            Load(play, "Crash");
            Keep("Crash", 3, 0);
            GameSystem.ForceWin();
            play.Wait(0.5);
            Keep("Treetops River", 3, 50);
            play.Until(static () => Manager.MapIsShown);
            Press("River");
            Keep("River", 3, 50);
            Finish(play, "River", won: false);
            Keep("River", 2, 50);
            Finish(play, "River", won: true);
            Press("Spring");
            Keep("Hill", 3, 150);
            for (int i = 0; i < 3; i++)
                Finish(play, "Hill", won: false);
            Keep("Hill", 0, 150, isLost: true);
        }
        foreach ((string text, string next, int hearts, int bank, bool isLost) in kept)
        {
            File.WriteAllText(save, text);
            using Play play = Open(options);
            Assert.Equal((next, hearts, bank, isLost), (Next, Hearts, Bank, ScreenManager.inst.TryGetScreen(typeof(CampaignFailScreen), out _)));
        }

        void Keep(string next, int hearts, int bank, bool isLost = false)
        {
            Files.Flush();
            kept.Add((File.ReadAllText(save), next, hearts, bank, isLost));
        }
    }

    [Fact]
    public void Who_has_no_heart_left_revives_for_an_ad_or_begins_anew()
    {
        using Play play = Open();
        TestAds ads = TestAds.Begin();
        for (int i = 0; i < 3; i++)
            Finish(play, "Crash", won: false);
        play.Wait(0.5);
        play.Hold(Key.Escape, 0.1);
        ads.Answer = AdShowResponseType.Error;
        FailScreen().ReviveButton.Click();
        play.Wait(0.5);
        Assert.Equal((0, true), (Hearts, FailScreen().IsOpen));
        ads.Answer = AdShowResponseType.Success;
        FailScreen().ReviveButton.Click();
        FailScreen().ExitButton.Click();
        play.Wait(1);
        Assert.Equal((1, 9998, false), (Hearts, Run.Revives, ScreenManager.inst.TryGetScreen(typeof(CampaignFailScreen), out _)));

        Run.ResourcesContainer.Put(new Currency(CurrencyType.Money, 500));
        Finish(play, "Crash", won: false);
        play.Wait(0.5);
        FailScreen().ExitButton.Click();
        play.Until(static () => Game.IsMenu);
        Assert.Null(Data.CurrentRun);
        Manager.ShowCampaign("Jungle").Forget();
        play.Until(static () => Manager.MapIsShown);
        Assert.Equal((2, "Crash", 3, 0), (Data.RunsConunt, Next, Hearts, Bank));

        static CampaignFailScreen FailScreen() => ScreenManager.inst.TryGetScreen(typeof(CampaignFailScreen), out UIContainer? screen) ? (CampaignFailScreen)screen! : null!;
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 3)]
    public void Who_leaves_for_the_menu_loses_a_heart_unless_he_has_just_won(bool hasWon, int hearts)
    {
        using Play play = Open();
        Load(play, "Crash");
        if (hasWon)
            GameSystem.inst.EndGameplay(GameResult.Win, new());
        play.Wait(1);
        Manager.TryLeaveLevel(null, toMenu: true);
        play.Wait(0.5);
        Assert.Equal(!hasWon, Clock.IsPaused);
        if (!hasWon)
        {
            play.Tap("No");
            play.Wait(0.5);
            Assert.False(Clock.IsPaused);
            Manager.TryLeaveLevel(null, toMenu: true);
            play.Wait(0.5);
            play.Tap("Yes", within: 1);
        }
        play.Until(static () => Game.IsMenu);
        Assert.Equal(hearts, Hearts);
    }

    [Fact]
    public void Who_plays_something_else_meanwhile_is_no_longer_asked_whether_he_leaves_the_level()
    {
        using Play play = Open();
        Load(play, "Crash");
        play.Wait(1);
        Manager.TryLeaveLevel(null);
        play.Wait(0.5);
        Game.LoadLevel("Level01").Forget();
        play.Until(static () => Game.CurrentSceneName == "Level01" && Game.gameMode is { IsRunning: true }, within: 30);
        play.Wait(0.5);
        Assert.Equal((false, false), (Clock.IsPaused, ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _)));
    }

    /// <summary>On servers that give only a few play points.</summary>
    /// <param name="daysAhead">Of a clock that is put right while he waits.</param>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 0)]
    [InlineData(false, 400)]
    public void A_run_without_play_points_waits_for_time_or_ads(bool byAds, int daysAhead)
    {
        using Play play = Open();
        TestAds.Begin();
        Clock.DateOffset = TimeSpan.FromDays(daysAhead);
        Run.PlayPoints = 1;
        Finish(play, "Crash", won: true);
        Press("River");
        Assert.Equal("Treetops River", Next);
        Clock.DateOffset = default;
        play.Wait(0.5);
        var signs = new List<CampaignNodeUI_Level>();
        Scenes.All(signs);
        if (byAds)
            for (int i = 0; i < 2; i++)
            {
                signs.Find(static sign => sign.LockGroup.Active)!.UnlockForAdsButton.Click();
                play.Wait(0.5);
            }
        else
            Clock.DateOffset += TimeSpan.FromMinutes(31);
        play.Wait(0.5);
        Press("River");
        Assert.Equal(("River", 9), (Next, Run.PlayPoints));
    }

    [Fact]
    public void Reminders_come_by_day()
    {
        using Play play = Menu.Open();
        foreach ((string time, string expected) in new[] { ("07:40", "04 12:40"), ("12:00", "04 12:00"), ("18:59", "04 18:59"), ("19:05", "05 12:05"), ("23:59", "05 12:59") })
            Assert.Equal(expected, $"{CampaignManager.AdjustNotificationTime(DateTime.Parse($"2030-06-04T{time}")):dd HH:mm}");
    }

    /// <summary>Also while a sign stands in the middle of the window.</summary>
    [Fact]
    public void Keys_pull_the_map_from_end_to_end_and_leave_it()
    {
        using var folder = new PlayerFolder();
        using Play play = Open();
        CampaignView view = Scenes.First<CampaignView>()!;
        play.Wait(1);
        play.Tap("Got it");
        play.Wait(1);
        float start = view.Camera.Object.Position.X;
        play.Hold(Key.Right, 8);
        Assert.InRange(view.Find("Boss")!.Object.Position.X, start, view.Camera.Object.Position.X + 8);
        play.Hold(Key.Left, 8);
        Assert.Equal(start, view.Camera.Object.Position.X, 0.5f);
        view.Camera.Teleport(new(view.Find("Hill")!.Object.Position.X, view.Camera.LockYPosition));
        play.Hold(Key.Escape, 0.1);
        play.Until(static () => !Manager.MapIsShown);
        play.Wait(0.5);
        Assert.False(ScreenManager.inst.IsSceneCovered);
    }

    /// <summary>Such as a map that a friend has sent: its page opens wherever he is.</summary>
    /// <param name="end">Of a level of the campaign, which says so just then.</param>
    [Theory]
    [InlineData(GameResult.None)]
    [InlineData(GameResult.Lose)]
    [InlineData(GameResult.Win)]
    public void What_is_played_from_elsewhere_is_not_covered_by_the_map(GameResult end)
    {
        using Play play = Open();
        if (end != GameResult.None)
        {
            Load(play, "Crash");
            GameSystem.inst.ForceFinishGame(end);
            play.Wait(0.3);
        }
        Game.LoadLevel("Level01").Forget();
        play.Until(static () => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == "Level01", within: 30);
        play.Wait(1);
        Assert.Equal((false, true), (Manager.MapIsShown, GameplayUI.inst.Root.Object.Active));
    }

    static Play Open(StartOptions? options = null)
    {
        Play play = options == null ? Play.Start() : Play.Start(options);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        Manager.ShowCampaign("Jungle").Forget();
        play.Until(static () => Manager.MapIsShown);
        return play;
    }

    static void Press(string node) => Scenes.First<CampaignView>()!.Find(node)!.Press();

    static void Load(Play play, string node)
    {
        Press(node);
        play.Until(() => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == $"Campaign_Jungle_{node}", within: 30);
    }

    static void Finish(Play play, string node, bool won)
    {
        Load(play, node);
        GameSystem.inst.ForceFinishGame(won ? GameResult.Win : GameResult.Lose);
        play.Until(static () => Manager.MapIsShown);
        play.Frames(2);
    }
}
