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
    public void A_deed_in_a_level_is_announced_there_and_paid_once_where_the_player_fetches_it()
    {
        using Play play = Begin();
        Draw(new BasicStat(EStat.Death, 1));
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

    /// <summary>Space claims from the top down, and then the special reward, which has an id of its own each day.</summary>
    [Fact]
    public void A_few_presses_empty_the_list_and_each_day_pays_its_special_reward()
    {
        using Play play = Begin();
        Game.Config<MissionsRemoteConfig>().SpecialRewards = [new RewardCurrency(new(CurrencyType.Gems, 7)) { Guid = "one for all" }];
        for (int day = 1; day <= 2; day++)
        {
            Draw(new BasicStat(EStat.Death, 3), new BasicStat(EStat.EnemyKill, 3));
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

    /// <summary>0.6 seconds after each claim.</summary>
    [Fact]
    public void A_press_counts_in_the_moment_in_which_the_list_is_drawn_anew()
    {
        using Play play = Begin();
        Draw(new BasicStat(EStat.Death, 1), new BasicStat(EStat.EnemyKill, 1));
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
    public void What_only_a_newer_game_counts_costs_no_other_mission()
    {
        const string missions = """{ "MissionInfos": [{ "Stat": { "Type": "Yodel", "Value": 3 } }, { "Stat": { "Type": "Death", "Value": 3 } }] }""";
        MissionInfo left = Assert.Single(JsonUtils.Serializer.Deserialize<MissionsRemoteConfig>(missions)!.MissionInfos);
        Assert.Equal("Death", left.Id);
    }

    [Fact]
    public void Where_there_is_nothing_to_reach_the_chest_is_his_at_once()
    {
        using Play play = Begin();
        Draw();
        Assert.True(MissionManager.Instance.CanClaimSpecialReward);
    }

    [Fact]
    public void Nobody_is_asked_to_buy_what_he_has_from_a_box()
    {
        using Play play = Begin();
        Draw(new BuyProductIdStat("skin.Ded_0", 1));
        Assert.Contains(MissionManager.Missions, static mission => mission.StatTracker != null);
        EconomyManager.Inst.ClaimReward(new RewardProduct { ProductId = "skin.Ded_0" });
        MissionManager.RegenerateMission();
        Assert.DoesNotContain(MissionManager.Missions, static mission => mission.StatTracker != null);
    }

    /// <summary>Hours by which the clock is moved, one after the other, and how many lists were drawn after each.</summary>
    [Theory]
    [InlineData(new[] { 13, 3, 8, 13 }, new[] { 1, 1, 1, 2 })]                   // days are days, however long he was away
    [InlineData(new[] { 24, -24, 24, 24 }, new[] { 1, 1, 1, 2 })]                // tomorrow's came today, so there are none tomorrow
    [InlineData(new[] { -48, 48 }, new[] { 0, 1 })]
    [InlineData(new[] { 87_600, -87_600, 24, 24 }, new[] { 1, 1, 1, 2 })]        // a clock that was wrong by years locks nothing for ever
    public void Each_day_draws_one_list(int[] hours, int[] lists)
    {
        using Play play = Begin();
        HashSet<string> drawn = [];
        foreach ((int ahead, int expected) in hours.Zip(lists))
        {
            drawn.Add(Game.Data.Missions.SpecialReward!.Guid!);
            Clock.DateOffset += TimeSpan.FromHours(ahead);
            play.Wait(6);
            Restart(play);
            drawn.Add(Game.Data.Missions.SpecialReward!.Guid!);
            Assert.Equal(expected, drawn.Count - 1);
        }
    }

    [Fact]
    public void Nobody_loses_at_midnight_what_he_has_reached()
    {
        using Play play = Begin();
        Draw(new BasicStat(EStat.Death, 1), new BasicStat(EStat.EnemyKill, 1), new BasicStat(EStat.MoneyEarn, 100));   // the last one is reached by what the first pays
        StatManager.Instance.AddStat(EStat.Death, 1);
        play.Wait(1);
        MButton lateCard = Scenes.First<StatTrackerDrawer>()!.ClaimRewardButton;
        Clock.DateOffset += TimeSpan.FromHours(12);
        play.Until(static () => Money > 0, within: 6);
        lateCard.Click();
        Assert.Equal(200, Money);
        Assert.DoesNotContain(MissionManager.Missions, static mission => mission.HasCompleted || mission.HasClaimedReward);
    }

    [Fact]
    public void Only_what_the_player_can_reach_is_drawn_and_no_counter_twice()
    {
        using Play play = Begin();
        string[] fights = ["EnemyKill", "DamageDeal", "Trick_Headshot"];
        HashSet<string> first = Seen();
        Assert.Empty(first.Intersect(fights));
        Assert.Contains("BuyProduct", first);   // he has no money yet, but can earn it
        foreach (string level in new[] { "Level01", "Level02", "Level03" })
            LevelManager.Inst.GetLevelData(level).BestStars = 3;
        Assert.Equal(3, Seen().Intersect(fights).Count());

        static HashSet<string> Seen()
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
    public void A_save_with_goals_that_the_game_no_longer_knows_opens()
    {
        using Play play = Begin();
        play.AllowError("Couldn't find config for mission: AdWatch");
        List<Mission> missions = MissionManager.Missions;
        missions.InsertRange(0, [new() { SnapshotStat = new BasicStat(EStat.AdWatch, 1) }, new() { HasClaimedReward = true }, .. Enumerable.Range(0, 50).Select(static _ => new Mission())]);
        Game.Data.Gameplay.Achievements.Clear();
        Game.Data.Gameplay.Achievements.AddRange([new() { Id = "Death", Tier = 99 }, new() { Id = "EnemyKill", Tier = -3 }, new() { Id = "Nothing", Tier = 1 }, new()]);
        Restart(play);
        Assert.Equal(4, missions.Count);
        Assert.Equal((2, true), (AchievementManager.Achievements[0].Tier, AchievementManager.Achievements[0].HasClaimedReward));
        ScreenManager.inst.Create(new MissionScreenData());
        ScreenManager.inst.Create(new AchievementScreenData());
        play.Wait(1);
        MissionManager.RegenerateMission();
        Assert.DoesNotContain(missions, static mission => mission.StatTracker == null);
    }

    [Fact]
    public void An_ad_swaps_the_whole_list_once_a_day()
    {
        using Play play = Begin();
        var ads = new Ads();
        AdManager.Inst = ads;
        ScreenManager.inst.Create(new MissionScreenData());
        play.Wait(1);
        MButton swap = Scenes.First<MissionsScreen>()!.RegenerateWithAdsButton;
        HashSet<string> lists = [List()];
        foreach ((AdShowResponseType answer, int expected) in new[] { (AdShowResponseType.Error, 1), (AdShowResponseType.Success, 2), (AdShowResponseType.Success, 2) })
        {
            ads.Answer = new();
            swap.Click();
            swap.Click();
            ads.Answer.SetResult(new(answer));
            play.Wait(0.2);
            lists.Add(List());
            Assert.Equal((expected, expected == 1), (lists.Count, swap.IsInteractable));
        }

        static string List() => Game.Data.Missions.SpecialReward!.Guid!;
    }

    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static int Gems => EconomyManager.Inst.Get(CurrencyType.Gems).Amount;

    /// <summary>At noon. The first list is drawn.</summary>
    static Play Begin()
    {
        Play play = Menu.Open();
        play.Until(static () => MissionManager.Missions.Count > 0);
        return play;
    }

    /// <summary>What both managers do when the game starts, with the same save.</summary>
    static void Restart(Play play)
    {
        SceneObject root = Game.Inst.Object;
        MissionManager.Instance.Destroy();
        root.Add(new MissionManager()).Init();
        AchievementManager.Instance.Destroy();
        root.Add(new AchievementManager()).Init();
        play.Frames(2);
    }

    /// <summary>The next list has nothing but this.</summary>
    static void Draw(params Stat[] goals)
    {
        List<MissionInfo> pool = Game.Config<MissionsRemoteConfig>().MissionInfos;
        pool.Clear();
        pool.AddRange(goals.Select(static goal => new MissionInfo { Stat = goal, Reward = new RewardCurrency(new(CurrencyType.Money, 100)) }));
        MissionManager.RegenerateMission();
    }

    class Ads : AdManager
    {
        public TaskCompletionSource<AdShowResponse> Answer = new();

        public override bool HasAds => true;

        public override Task<AdShowResponse> Show(string adType, string placement) => Answer.Task;
    }
}
