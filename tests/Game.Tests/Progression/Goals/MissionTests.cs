using Korvo.Ads.Core;
using Korvo.Stats;
using Mirevale.Data;
using Mirevale.Economy;
using Mirevale.Gameplay.Roles;
using Mirevale.Menus.Goals;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Ads;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Progression.Goals;

public class MissionTests
{
    [Fact]
    public void Completed_missions_are_announced_in_levels_and_claimed_in_the_menu()
    {
        using Play play = Start();
        SetMissions(new BasicStat(EStat.Death, 1));
        Game.LoadLevel("Level01").Forget();
        play.Until(static () => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == "Level01", within: 20);
        SPlayer.instance.controller.Die();
        play.Until(static () => Scenes.First<StatTrackerDrawer>() is { ClaimRewardButton.IsInteractable: true }, within: 5);
        Assert.Equal(0, Money);

        Game.LoadMenu().Forget();
        play.Until(static () => Game.gameMode is { IsRunning: true } && Game.IsMenu, within: 20);
        play.Wait(1);
        ScreenManager.inst.Create(new MissionScreenData());
        play.Wait(1);
        play.Tap(Scenes.First<StatTrackerDrawer>()!.ClaimRewardButton.Root.Object.Path);
        Assert.Equal((100, 1), (Money, MissionManager.Missions.Count(static mission => mission.HasClaimedReward)));
    }

    /// <summary>Space claims the missions from top to bottom, then the special reward, which has a new GUID each day.</summary>
    [Fact]
    public void Space_claims_all_rewards_including_the_special_one_each_day()
    {
        using Play play = Start();
        Game.Config<MissionsRemoteConfig>().SpecialRewards = [new RewardCurrency(new(CurrencyType.Gems, 7)) { Guid = "one for all" }];
        for (int day = 1; day <= 2; day++)
        {
            SetMissions(new BasicStat(EStat.Death, 3), new BasicStat(EStat.EnemyKill, 3));
            StatManager.Instance.AddStat(EStat.Death, 3);
            StatManager.Instance.AddStat(EStat.EnemyKill, 2);
            ScreenManager.inst.Create(new MissionScreenData());
            play.Wait(1);
            Press();
            Press();
            Assert.Equal((day * 200 - 100, day * 7 - 7), (Money, Gems));

            StatManager.Instance.AddStat(EStat.EnemyKill, 1);
            Press();
            Press();
            Press();
            Assert.Equal((day * 200, day * 7), (Money, Gems));
            Scenes.First<MissionsScreen>()!.Hide();
            play.Wait(1);
        }

        void Press()
        {
            play.Hold(Key.Space, 0.1);
            play.Wait(1);
        }
    }

    /// <summary>The list is redrawn 0.6 seconds after each claim.</summary>
    [Fact]
    public void Key_presses_count_while_the_list_is_redrawn()
    {
        using Play play = Start();
        SetMissions(new BasicStat(EStat.Death, 1), new BasicStat(EStat.EnemyKill, 1));
        StatManager.Instance.AddStat(EStat.Death, 1);
        StatManager.Instance.AddStat(EStat.EnemyKill, 1);
        ScreenManager.inst.Create(new MissionScreenData());
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Wait(0.55);
        play.Hold(Key.Space, 0.1);
        Assert.Equal(200, Money);
    }

    [Fact]
    public void Missions_with_unknown_statistics_are_skipped()
    {
        const string missions = """{ "MissionInfos": [{ "Stat": { "Type": "Yodel", "Value": 3 } }, { "Stat": { "Type": "Death", "Value": 3 } }] }""";
        MissionInfo left = Assert.Single(JsonUtils.Serializer.Deserialize<MissionsRemoteConfig>(missions)!.MissionInfos);
        Assert.Equal("Death", left.Id);
    }

    [Fact]
    public void Special_reward_is_available_immediately_without_any_missions()
    {
        using Play play = Start();
        SetMissions();
        Assert.True(MissionManager.Instance.CanClaimSpecialReward);
    }

    [Fact]
    public void Missions_never_ask_for_products_the_player_already_owns()
    {
        using Play play = Start();
        SetMissions(new BuyProductIdStat("skin.Ded_0", 1));
        Assert.Contains(MissionManager.Missions, static mission => mission.StatTracker != null);
        EconomyManager.Inst.ClaimReward(new RewardProduct { ProductId = "skin.Ded_0" });
        MissionManager.RegenerateMission();
        Assert.DoesNotContain(MissionManager.Missions, static mission => mission.StatTracker != null);
    }

    /// <summary>Moves the clock by each number of hours, and checks how many lists of missions there have been so far.</summary>
    [Theory]
    [InlineData(new[] { 13, 3, 8, 13 }, new[] { 1, 1, 1, 2 })]                   // only the date matters, not the hours in between
    [InlineData(new[] { 24, -24, 24, 24 }, new[] { 1, 1, 1, 2 })]                // tomorrow's missions have already appeared today
    [InlineData(new[] { -48, 48 }, new[] { 0, 1 })]
    [InlineData(new[] { 87_600, -87_600, 24, 24 }, new[] { 1, 1, 1, 2 })]        // a clock that was years ahead doesn't block new missions forever
    public void Missions_are_replaced_once_per_day(int[] hours, int[] lists)
    {
        using Play play = Start();
        HashSet<string> listIds = [];
        foreach ((int ahead, int expected) in hours.Zip(lists))
        {
            listIds.Add(Game.Data.Missions.SpecialReward!.Guid!);
            Clock.DateOffset += TimeSpan.FromHours(ahead);
            play.Wait(6);
            RestartManagers(play);
            listIds.Add(Game.Data.Missions.SpecialReward!.Guid!);
            Assert.Equal(expected, listIds.Count - 1);
        }
    }

    [Fact]
    public void Unclaimed_rewards_are_paid_out_at_midnight()
    {
        using Play play = Start();
        SetMissions(new BasicStat(EStat.Death, 1), new BasicStat(EStat.EnemyKill, 1), new BasicStat(EStat.MoneyEarn, 100));   // the reward for the first one completes the last one
        StatManager.Instance.AddStat(EStat.Death, 1);
        play.Wait(1);
        MButton oldCard = Scenes.First<StatTrackerDrawer>()!.ClaimRewardButton;
        Clock.DateOffset += TimeSpan.FromHours(12);
        play.Until(static () => Money > 0, within: 6);
        oldCard.Click();
        Assert.Equal(200, Money);
        Assert.DoesNotContain(MissionManager.Missions, static mission => mission.HasCompleted || mission.HasClaimedReward);
    }

    [Fact]
    public void Missions_are_achievable_and_never_count_the_same_statistic()
    {
        using Play play = Start();
        string[] fights = ["EnemyKill", "DamageDeal", "Trick_Headshot"];
        HashSet<string> first = CollectIds();
        Assert.Empty(first.Intersect(fights));
        Assert.Contains("BuyProduct", first);   // the player has no money yet, but can earn some
        foreach (string level in new[] { "Level01", "Level02", "Level03" })
            LevelManager.Inst.GetLevelData(level).BestStars = 3;
        Assert.Equal(3, CollectIds().Intersect(fights).Count());

        static HashSet<string> CollectIds()
        {
            HashSet<string> seen = [];
            string[] last = [];
            for (int i = 0; i < 200; i++)
            {
                MissionManager.RegenerateMission();
                string[] ids = [.. MissionManager.Missions.Select(static mission => mission.MissionInfo!.Id)];
                Assert.Equal(4, ids.Except(last).Distinct().Count());
                seen.UnionWith(last = ids);
            }
            return seen;
        }
    }

    [Fact]
    public void Saves_with_unknown_goals_can_be_loaded()
    {
        using Play play = Start();
        play.AllowError("Couldn't find config for mission: AdWatch");
        List<Mission> missions = MissionManager.Missions;
        missions.InsertRange(0, [new() { SnapshotStat = new BasicStat(EStat.AdWatch, 1) }, new() { HasClaimedReward = true }, .. Enumerable.Range(0, 50).Select(static _ => new Mission())]);
        Game.Data.Gameplay.Achievements.Clear();
        Game.Data.Gameplay.Achievements.AddRange([new() { Id = "Death", Tier = 99 }, new() { Id = "EnemyKill", Tier = -3 }, new() { Id = "Nothing", Tier = 1 }, new()]);
        RestartManagers(play);
        Assert.Equal(4, missions.Count);
        Assert.Equal((2, true), (AchievementManager.Achievements[0].Tier, AchievementManager.Achievements[0].HasClaimedReward));
        ScreenManager.inst.Create(new MissionScreenData());
        ScreenManager.inst.Create(new AchievementScreenData());
        play.Wait(1);
        MissionManager.RegenerateMission();
        Assert.DoesNotContain(missions, static mission => mission.StatTracker == null);
    }

    [Fact]
    public void An_ad_replaces_all_missions_once_per_day()
    {
        using Play play = Start();
        var ads = new Ads();
        AdManager.Inst = ads;
        ScreenManager.inst.Create(new MissionScreenData());
        play.Wait(1);
        MButton replaceButton = Scenes.First<MissionsScreen>()!.RegenerateWithAdsButton;
        HashSet<string> lists = [GetListId()];
        foreach ((AdShowResponseType response, int expected) in new[] { (AdShowResponseType.Error, 1), (AdShowResponseType.Success, 2), (AdShowResponseType.Success, 2) })
        {
            ads.Response = new();
            replaceButton.Click();
            replaceButton.Click();
            ads.Response.SetResult(new(response));
            play.Wait(0.2);
            lists.Add(GetListId());
            Assert.Equal((expected, expected == 1), (lists.Count, replaceButton.IsInteractable));
        }

        static string GetListId() => Game.Data.Missions.SpecialReward!.Guid!;
    }

    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static int Gems => EconomyManager.Inst.Get(CurrencyType.Gems).Amount;

    /// <summary>Starts the game at noon and waits for the first list of missions.</summary>
    static Play Start()
    {
        Play play = Menu.Open();
        play.Until(static () => MissionManager.Missions.Count > 0);
        return play;
    }

    /// <summary>Initialises both managers again, as if the game had been restarted with the same save.</summary>
    static void RestartManagers(Play play)
    {
        SceneObject root = Game.Inst.Object;
        MissionManager.Instance.Destroy();
        root.Add(new MissionManager()).Init();
        AchievementManager.Instance.Destroy();
        root.Add(new AchievementManager()).Init();
        play.Frames(2);
    }

    /// <summary>Replaces all missions with the given ones.</summary>
    static void SetMissions(params Stat[] goals)
    {
        List<MissionInfo> pool = Game.Config<MissionsRemoteConfig>().MissionInfos;
        pool.Clear();
        pool.AddRange(goals.Select(static goal => new MissionInfo { Stat = goal, Reward = new RewardCurrency(new(CurrencyType.Money, 100)) }));
        MissionManager.RegenerateMission();
    }

    class Ads : AdManager
    {
        public TaskCompletionSource<AdShowResponse> Response = new();

        public override bool HasAds => true;

        public override Task<AdShowResponse> Show(string adType, string placement) => Response.Task;
    }
}
