using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Progression.Levels;
using Mirevale.Tests.Ui.Screens;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Progression.Levels;

public class LevelManagerTests
{
    [Fact]
    public void Rewards_depend_on_difficulty_and_stars()
    {
        using Play play = Menu.Open();
        (string Difficulty, int Wins, int[] Pay)[] cases =
        [
            ("Easy", 1, [200, 400, 500]),
            ("Easy", 2, [100, 150, 150]),
            ("Easy", 5, [50, 50, 50]),
            ("Normal", 1, [300, 550, 700]),
            ("Hard", 1, [400, 750, 950]),
        ];
        foreach ((string difficulty, int wins, int[] pay) in cases)
        {
            LevelInfo level = Level(difficulty, LevelType.parkour, difficulty);
            LevelManager.Inst.GetLevelData(level.Id).Wins = wins;
            Assert.Equal(pay, new[] { 1, 2, 3 }.Select(stars => LevelManager.ModifyCurrencyByStars(level.reward, stars).Amount));
        }
        Game.RemoteConfigs.Merge("LevelPrices", new() { ["StarRewardModifiers"] = new JArray(0, 2) });
        Assert.Equal(200, LevelManager.ModifyAmountByStars(90, stars: 3));
        Game.RemoteConfigs.Merge("LevelPrices", JObject.Parse("{ 'LevelPriceDifficultyModifiers': { 'Hard': null }, 'LevelsPricesByGroup': { 'killer': null } }"));
        Assert.Equal([200, 250], new[] { LevelType.parkour, LevelType.killer }.Select(static type => Level("New", type, "Hard").Price.Amount));
    }

    [Fact]
    public void Only_main_levels_give_stars()
    {
        using Play play = Menu.Open();
        Game.contentManager.LevelInfos = [Level("A", LevelType.parkour, "Easy"), Level("B", LevelType.CampaignLevel, "Easy"), Level("C", LevelType.Minigame, "Easy"), Level("D", LevelType.killer, "Hard"), Level("E", LevelType.parkour, "Easy")];
        Game.contentManager.LevelInfos[4].DefaultLevelState = LevelState.Unlocked;
        Game.Data.Gameplay.Levels = [.. "ABCD".Select(id => new LevelData { Id = $"{id}", Wins = 2, BestStars = 3 })];
        LevelManager levels = LevelManager.Inst;
        Assert.Equal((6, 1, 8, 4), (levels.TotalStars, levels.LevelCompletesByDifficulty("Easy"), levels.TotalLevelsCompleted, levels.UniqueLevelsCompleted));
        Assert.Equal((MapLockState.Unlocked, -1), (levels.GetLevelData("E").State, levels.GetLevelData("E").BestTime));
        Assert.Equal(MapLockState.Locked, levels.GetLevelData("Z").State);
        Assert.Equal("ABCDEZ", string.Concat(Game.Data.Gameplay.Levels.Select(level => level.Id)));
    }

    [Fact]
    public void Two_stars_per_level_are_enough_to_buy_the_next()
    {
        using Play play = Menu.Open();
        int money = EconomyManager.Inst.Get(CurrencyType.Money).Amount;
        foreach (PlayModeInfo mode in Game.contentManager.PlayModeInfos.Where(static mode => mode is { Display: true, LevelsGroup: not null }).OrderBy(static mode => mode.Order))
        {
            Assert.True(mode.CheckRequirement().Success, mode.Id);
            foreach (LevelInfo level in mode.LevelsGroup!.levels)
            {
                LevelData record = LevelManager.Inst.GetLevelData(level.Id);
                if (record.State == MapLockState.Locked)
                    money -= level.Price.Amount;
                Assert.True(money >= 0, $"{level.Id} is {-money} too dear.");
                record.Wins++;
                money += LevelManager.ModifyCurrencyByStars(level.reward, record.BestStars = 2).Amount;
            }
        }
    }

    [Fact]
    public void Levels_unlocked_by_default_are_also_unlocked_in_old_saves()
    {
        using Play play = Menu.Open();
        Game.Data.Gameplay.Levels = [new() { Id = "Level13", State = MapLockState.Locked }, new() { Id = "Level11", State = MapLockState.Unlocked }, new() { Id = "Level12", State = MapLockState.Locked }];
        LevelManager.Inst.Init();
        Assert.Equal([MapLockState.Unlocked, MapLockState.Unlocked, MapLockState.Locked], Game.Data.Gameplay.Levels.Select(static level => level.State));
    }

    static LevelInfo Level(string id, LevelType type, string difficulty) => new() { Name = id, levelType = type, difficulty = Assets.Get<SO_LevelDifficulty>($"Levels/_Dfficulties/{difficulty}") };
}
