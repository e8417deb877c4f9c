using Korvo.Ads.Core;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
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
    static int RunMoney => Run.Get(CurrencyType.Money);
    static int PlayerMoney => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static string NextSteps => string.Join(' ', Run.Nodes.Where(static node => node.State.Value is CampaignNodeState.Current or CampaignNodeState.CanChoose).Select(static node => node.Id));

    /// <summary>The player loses each level marked with "!" once before winning it.</summary>
    [Theory]
    [InlineData("Crash River! Spring Hill Wall! Orchard Camp Road! Picnic Boss", 1050)]
    [InlineData("Crash Treetops Stash Hill Soup Loot Camp Road Picnic Boss", 1900)]
    public void Every_path_leads_to_the_final_reward(string path, int bank)
    {
        using Play play = Open();
        EconomyManager.Inst.ClaimReward(new RewardEmpty { Guid = Manager.GetCampaignInfo("Jungle")!.Reward.Guid });   // servers choose the IDs of their gifts, and an ID can only be claimed once
        foreach (string step in path.Split(' '))
        {
            string node = step.TrimEnd('!');
            if (NextSteps.Contains(' '))
                SelectNode(node);
            Assert.Equal(node, NextSteps);
            if (step != node)
                FinishLevel(play, node, won: false);
            if (Manager.GetCampaignInfo("Jungle")!.GetNodeInfo(node) is CampaignNodeInfo_Reward)
                SelectNode(node);
            else
                FinishLevel(play, node, won: true);
        }
        Assert.Equal((true, 10, 3, bank, 0, 2), (Data.Completed, Run.CompletedNodes, Hearts, RunMoney, PlayerMoney, Run.PlayPoints));
        Assert.Equal(ShopProductState.Unlocked, Game.DataController.GetProductData("skin.Boss_0")!.State);
        Assert.Contains("Head = Boss_0", $"{Game.DataController.EquipedSkin.Value}");
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Game.IsMenu);
        Assert.Equal(bank, PlayerMoney);
        SkinData withHat = Game.DataController.EquipedSkin.Value;
        for (int i = 0; i < 2; i++, Game.DataController.EquipedSkin.Value = withHat)   // older versions equipped the hat without selecting it in the shop
        {
            Loadout.TryAddProductToSelect(Game.contentManager.SkinInfos.Find(static outfit => outfit.Type == SkinType.Civilian)!);
            Assert.DoesNotContain("Boss_0", $"{Game.DataController.EquipedSkin.Value}");   // replaced by the player's own outfit
        }

        Manager.ShowCampaign("Jungle").Forget();
        play.Until(static () => Manager.MapIsShown);
        FinishLevel(play, "Treetops", won: true);
        FinishLevel(play, "River", won: false);
        Assert.Equal((bank, bank, true), (PlayerMoney, RunMoney, Data.Completed));
    }

    /// <summary>Checks that nothing is lost or granted twice.</summary>
    [Fact]
    public void Runs_can_be_continued_after_quitting_at_any_time()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        string save = Path.Combine(Files.Data, "Data", "GameData.json");
        var recordedSaves = new List<(string Save, string Next, int Hearts, int Bank, bool IsLost)>();
        using (Play play = Open(options))
        {
            RecordSave("Crash", 3, 0);
            LoadLevel(play, "Crash");
            RecordSave("Crash", 3, 0);
            GameSystem.ForceWin();
            play.Wait(0.5);
            RecordSave("Treetops River", 3, 50);
            play.Until(static () => Manager.MapIsShown);
            SelectNode("River");
            RecordSave("River", 3, 50);
            FinishLevel(play, "River", won: false);
            RecordSave("River", 2, 50);
            FinishLevel(play, "River", won: true);
            SelectNode("Spring");
            RecordSave("Hill", 3, 150);
            for (int i = 0; i < 3; i++)
                FinishLevel(play, "Hill", won: false);
            RecordSave("Hill", 0, 150, isLost: true);
        }
        foreach ((string text, string next, int hearts, int bank, bool isLost) in recordedSaves)
        {
            File.WriteAllText(save, text);
            using Play play = Open(options);
            Assert.Equal((next, hearts, bank, isLost), (NextSteps, Hearts, RunMoney, ScreenManager.inst.TryGetScreen(typeof(CampaignFailScreen), out _)));
        }

        void RecordSave(string next, int hearts, int bank, bool isLost = false)
        {
            Files.Flush();
            recordedSaves.Add((File.ReadAllText(save), next, hearts, bank, isLost));
        }
    }

    [Fact]
    public void Players_without_hearts_can_revive_with_an_ad_or_start_over()
    {
        using Play play = Open();
        TestAds ads = TestAds.Install();
        for (int i = 0; i < 3; i++)
            FinishLevel(play, "Crash", won: false);
        play.Wait(0.5);
        play.Hold(Key.Escape, 0.1);
        ads.Response = AdShowResponseType.Error;
        FailScreen().ReviveButton.Click();
        play.Wait(0.5);
        Assert.Equal((0, true), (Hearts, FailScreen().IsOpen));
        ads.Response = AdShowResponseType.Success;
        FailScreen().ReviveButton.Click();
        FailScreen().ExitButton.Click();
        play.Wait(1);
        Assert.Equal((1, 9998, false), (Hearts, Run.Revives, ScreenManager.inst.TryGetScreen(typeof(CampaignFailScreen), out _)));

        Run.ResourcesContainer.Put(new Currency(CurrencyType.Money, 500));
        FinishLevel(play, "Crash", won: false);
        play.Wait(0.5);
        FailScreen().ExitButton.Click();
        play.Until(static () => Game.IsMenu);
        Assert.Null(Data.CurrentRun);
        Manager.ShowCampaign("Jungle").Forget();
        play.Until(static () => Manager.MapIsShown);
        Assert.Equal((2, "Crash", 3, 0), (Data.RunsConunt, NextSteps, Hearts, RunMoney));

        static CampaignFailScreen FailScreen() => ScreenManager.inst.TryGetScreen(typeof(CampaignFailScreen), out UIContainer? screen) ? (CampaignFailScreen)screen! : null!;
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 3)]
    public void Leaving_for_the_menu_costs_a_heart_unless_the_level_was_won(bool hasWon, int hearts)
    {
        using Play play = Open();
        LoadLevel(play, "Crash");
        if (hasWon)
            GameSystem.inst.EndGameplay(GameResult.Win, new());
        play.Wait(1);
        Manager.TryLeaveLevel(null, toMenu: true);
        play.Wait(0.5);
        Assert.Equal(!hasWon, Clock.IsPaused);
        if (!hasWon)
        {
            play.Tap("Cancel");
            play.Wait(0.5);
            Assert.False(Clock.IsPaused);
            Manager.TryLeaveLevel(null, toMenu: true);
            play.Wait(0.5);
            play.Tap("Leave level", within: 1);
        }
        play.Until(static () => Game.IsMenu);
        Assert.Equal(hearts, Hearts);
    }

    [Fact]
    public void Loading_another_level_closes_the_leave_dialog()
    {
        using Play play = Open();
        LoadLevel(play, "Crash");
        play.Wait(1);
        Manager.TryLeaveLevel(null);
        play.Wait(0.5);
        Game.LoadLevel("Level01").Forget();
        play.Until(static () => Game.CurrentSceneName == "Level01" && Game.gameMode is { IsRunning: true }, within: 30);
        play.Wait(0.5);
        Assert.Equal((false, false), (Clock.IsPaused, ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _)));
    }

    /// <summary>Some servers only give players a few play points.</summary>
    /// <param name="daysAhead">How far ahead the clock was when the player ran out of points. It's corrected while they are waiting.</param>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 0)]
    [InlineData(false, 400)]
    public void Play_points_are_refilled_by_waiting_or_watching_ads(bool byAds, int daysAhead)
    {
        using Play play = Open();
        TestAds.Install();
        Clock.DateOffset = TimeSpan.FromDays(daysAhead);
        Run.PlayPoints = 1;
        FinishLevel(play, "Crash", won: true);
        SelectNode("River");
        Assert.Equal("Treetops River", NextSteps);
        Clock.DateOffset = default;
        play.Wait(0.5);
        var nodeLabels = new List<CampaignNodeUI_Level>();
        Scenes.All(nodeLabels);
        if (byAds)
            for (int i = 0; i < 2; i++)
            {
                nodeLabels.Find(static label => label.LockGroup.Active)!.UnlockForAdsButton.Click();
                play.Wait(0.5);
            }
        else
            Clock.DateOffset += TimeSpan.FromMinutes(31);
        play.Wait(0.5);
        SelectNode("River");
        Assert.Equal(("River", 9), (NextSteps, Run.PlayPoints));
    }

    [Fact]
    public void Servers_cannot_lock_the_jungle_for_good()
    {
        using Play play = Open();
        Game.RemoteConfigs.Merge("CampaignBalance", new() { ["PlayPointsOnReset"] = -1000 });
        Run.PlayPoints = 0;
        play.Wait(0.5);
        Assert.Equal((10, 1), (Data.PlaypointsCap, Run.PlayPoints));
        (Data.PlaypointsCap, Run.PlayPoints) = (-1000, -1000);   // as in saves from before the setting was limited
        play.Wait(0.5);
        Assert.Equal((1, 1), (Data.PlaypointsCap, Run.PlayPoints));
    }

    [Fact]
    public void Reminders_only_appear_during_the_day()
    {
        using Play play = Menu.Open();
        foreach ((string time, string expected) in new[] { ("07:40", "04 12:40"), ("12:00", "04 12:00"), ("18:59", "04 18:59"), ("19:05", "05 12:05"), ("23:59", "05 12:59") })
            Assert.Equal(expected, $"{CampaignManager.AdjustNotificationTime(DateTime.Parse($"2030-06-04T{time}")):dd HH:mm}");
    }

    /// <summary>Escape closes the map even if a level's label is in the middle of the window.</summary>
    [Fact]
    public void Keys_scroll_and_close_the_map()
    {
        using var folder = new TemporaryDataFolder();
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

    /// <summary>This happens e.g. when the player follows a link to a friend's map.</summary>
    /// <param name="end">The result of a campaign level that ends at the same time, if any.</param>
    [Theory]
    [InlineData(GameResult.None)]
    [InlineData(GameResult.Lose)]
    [InlineData(GameResult.Win)]
    public void Map_does_not_cover_levels_started_from_elsewhere(GameResult end)
    {
        using Play play = Open();
        if (end != GameResult.None)
        {
            LoadLevel(play, "Crash");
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

    static void SelectNode(string node) => Scenes.First<CampaignView>()!.Find(node)!.Press();

    static void LoadLevel(Play play, string node)
    {
        SelectNode(node);
        play.Until(() => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == $"Campaign_Jungle_{node}", within: 30);
    }

    static void FinishLevel(Play play, string node, bool won)
    {
        LoadLevel(play, node);
        GameSystem.inst.ForceFinishGame(won ? GameResult.Win : GameResult.Lose);
        play.Until(static () => Manager.MapIsShown);
        play.Frames(2);
    }
}
