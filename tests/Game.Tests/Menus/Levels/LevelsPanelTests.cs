using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Gameplay;
using Mirevale.Menus.Levels;
using Mirevale.Menus.Main;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Lootboxes;
using Mirevale.Progression.Statistics;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Menus.Levels;

public class LevelsPanelTests
{
    /// <summary>Four easy ones and six others, whatever else the game has by now: the tests press where their cards stand.</summary>
    static List<LevelInfo> Shown => [.. new[] { 1, 2, 3, 4, 10, 6, 8, 5, 7, 9 }.Select(static number => Assets.Get<LevelInfo>($"Levels/Level{number:00}")!)];

    [Fact]
    public void A_locked_level_is_sold_once_and_played_at_the_next_tap()
    {
        using Play play = Menu.Open();
        LevelInfo level = LevelManager.Inst.GetLevelInfoByLevelId("Test_Objectives")!;
        LevelData record = LevelManager.Inst.GetLevelData(level.Id);
        record.State = MapLockState.Locked;
        Currency money = EconomyManager.Inst.Get(CurrencyType.Money);
        EconomyManager.Inst.Set(new(CurrencyType.Money, 40));
        LevelsPanel panel = Open(play, level);

        play.Tap("LevelButton");
        play.Wait(0.5);
        Assert.Equal("You need 160<sprite name=\"Money\"> more.", Scenes.First<MessageScreen>()!.MessageText.Text);
        play.Tap("OK");
        play.Wait(0.5);

        EconomyManager.Inst.Set(new(CurrencyType.Money, 200));
        foreach (string answer in new[] { "No", "Yes" })
        {
            Assert.Equal((200, MapLockState.Locked), (money.Amount, record.State));
            play.Tap("LevelButton");
            play.Wait(0.5);
            play.Tap(answer, within: 1);
            play.Wait(0.5);
        }
        Assert.Equal((0, MapLockState.Unlocked), (money.Amount, record.State));
        Assert.Equal(200, StatManager.Instance.GetBasic(EStat.MoneySpend).Value);
        Assert.True(Game.IsMenu && panel.IsShown);

        play.Tap("LevelButton");
        play.Until(() => Game.CurrentSceneName == level.Id);
        Assert.False(panel.IsOpen);
    }

    /// <summary>Below the middle of the third card the question has its "Yes".</summary>
    [Fact]
    public void Who_clicks_again_and_again_answers_no_question()
    {
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 500));
        Open(play, Shown);
        for (int click = 0; click < 5; click++)
        {
            play.Tap(new Vector2(780, 350));
            play.Wait(0.6);
        }
        play.Wait(0.3);
        Assert.Equal(500, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
        play.Tap(new Vector2(780, 350));
        Assert.Equal(300, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
    }

    [Fact]
    public void Who_hammers_on_a_key_sees_the_price_and_pays_it_with_Enter_alone()
    {
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 500));
        List<LevelInfo> levels = Shown;
        levels.ForEach(static level => LevelManager.Inst.GetLevelData(level.Id).BestStars = 1);
        Open(play, levels);
        for (int press = 0; press < 9; press++)
            play.Hold(Key.Enter, 0.1);
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        Assert.Equal(500, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
        play.Hold(Key.Enter, 0.1);
        Assert.Equal(300, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
    }

    /// <summary>Though another one is still to be won, which had the key before. It stays where it was, at the lower edge of the list.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Space_or_the_same_click_plays_the_level_that_he_has_just_bought(bool clicks)
    {
        var card = new Vector2(484, 180);
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 500));
        Open(play, Shown);
        play.Tap(card);
        play.Wait(0.5);
        play.Tap("Yes", within: 1);
        play.Wait(0.5);
        if (clicks)
            play.Tap(card);
        else
            play.Hold(Key.Space, 0.05);
        play.Until(() => Game.CurrentSceneName == "Level06");
    }

    /// <summary>Past those that are locked, and as they stand in the window.</summary>
    [Theory]
    [InlineData(1280, 720, 2)]
    [InlineData(720, 1280, 4)]
    public void The_arrows_lead_to_the_last_level_and_Space_plays_it(int width, int height, int rows)
    {
        using Play play = Play.Start(new StartOptions { Size = new(width, height) });
        play.Until(static () => Game.gameMode is { IsRunning: true });
        List<LevelInfo> levels = Shown;
        LevelManager.Inst.GetLevelData(levels[^1].Id).State = MapLockState.Unlocked;
        Open(play, levels);
        for (int row = 0; row < rows; row++)
            play.Hold(Key.Down, 0.05);
        play.Hold(Key.Right, 0.05);
        play.Hold(Key.Space, 0.05);
        play.Until(() => Game.CurrentSceneName == levels[^1].Id);
    }

    [Fact]
    public void Once_all_are_won_Space_plays_the_one_that_lacks_most_stars()
    {
        using Play play = Menu.Open();
        List<LevelInfo> levels = Shown;
        foreach (LevelInfo level in levels)
            (LevelManager.Inst.GetLevelData(level.Id).State, LevelManager.Inst.GetLevelData(level.Id).BestStars) = (MapLockState.Unlocked, 3);
        (LevelManager.Inst.GetLevelData(levels[4].Id).BestStars, LevelManager.Inst.GetLevelData(levels[9].Id).BestStars) = (2, 1);
        Open(play, levels);
        play.Hold(Key.Space, 0.05);
        play.Until(() => Game.CurrentSceneName == levels[9].Id);
    }

    [Fact]
    public void Levels_stand_below_their_difficulty()
    {
        using Play play = Menu.Open();
        Game.Data.Other.ExistingLevelIds = ["A", "B"];
        LevelsPanel panel = Open(play, Level("A", "Easy"), Level("N", null), Level("B", "Hard"), Level("C", "Easy"));
        Assert.Equal(["Easy: A, C", "Hard: B", ": N"], panel.LevelGroupsContainer.Children.Select(group =>
        {
            var drawer = group.Get<DifficultyGroupDrawer>()!;
            return $"{drawer.Text.Text}: {string.Join(", ", drawer.ContentT.Children.Select(button => button.Get<LevelButton>()!.Info.Id))}";
        }));
        var buttons = new List<LevelButton>();
        panel.GetAllInChildren(buttons, includeInactive: true);
        Assert.Equal("CN", string.Concat(buttons.Where(button => button.NewGroup.Active).Select(button => button.Info.Id)));
    }

    /// <summary>In the end he has won all that he has, and the money for one more.</summary>
    [Fact]
    public void From_a_win_the_same_key_leads_on_into_the_next_level_or_to_its_price()
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        LevelInfo[] levels = [.. Assets.Get<SO_LevelGroup>("Levels/_Groups/Levels")!.levels];
        LevelData[] open = [.. levels.Select(static level => LevelManager.Inst.GetLevelData(level.Id)).Where(static level => level.State == MapLockState.Unlocked)];
        string second = open[1].Id!, bought = levels.First(level => LevelManager.Inst.GetLevelData(level.Id).State != MapLockState.Unlocked).Id!;
        Win(second);
        Array.ForEach(open, static level => level.BestStars = 1);
        EconomyManager.Inst.Set(new(CurrencyType.Money, 500));
        Win(bought);

        void Win(string next)
        {
            string won = Game.CurrentSceneName;
            GameSystem.ForceWin();
            play.Until(() =>
            {
                play.Hold(Key.Space, 0.05);
                if (Scenes.First<MessageScreen>() is { IsShown: true })   // he reads what it costs
                {
                    play.Wait(1);
                    play.Hold(Key.Enter, 0.05);
                }
                return Game.CurrentSceneName != won && LevelInfo.IsNumbered(Game.CurrentSceneName);
            }, within: 20);
            Assert.Equal(next, Game.CurrentSceneName);
            play.Until(() => Game.gameMode is { IsRunning: true });
        }
    }

    [Fact]
    public void From_a_win_whoever_has_to_make_room_for_lootboxes_comes_by_them()
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Game.Data.Other.LastCollectDailyTime = Clock.UtcNow;   // else a present comes first
        while (LootboxManager.inst.CanAddLootbox)
            LootboxManager.inst.TryAddLootbox("Common", instantUnlock: true);
        GameSystem.ForceWin();
        play.Until(() =>
        {
            play.Hold(Key.Space, 0.05);
            return Game.CurrentSceneName != "Level01";
        }, within: 20);
        play.Wait(2);
        var panels = new List<LevelsPanel>();
        Scenes.All(panels);
        Assert.Empty(panels);
        Assert.NotNull(MainMenuCanvas.inst);
    }

    static LevelsPanel Open(Play play, params List<LevelInfo> levels)
    {
        play.AllowError("Text 'Level.Name.");
        var panel = (LevelsPanel)ScreenManager.inst.Create(new LevelsPanelScreenData { Levels = levels })!;
        play.Wait(0.5);
        return panel;
    }

    static LevelInfo Level(string id, string? difficulty) => new() { Name = id, difficulty = difficulty == null ? null : Assets.Get<SO_LevelDifficulty>("Levels/_Dfficulties/" + difficulty) };
}
