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
    /// <summary>Four easy levels and six others. The selection is fixed because the tests click where the cards are.</summary>
    static List<LevelInfo> ShownLevels => [.. new[] { 1, 2, 3, 4, 10, 6, 8, 5, 7, 9 }.Select(static number => Assets.Get<LevelInfo>($"Levels/Level{number:00}")!)];

    [Fact]
    public void Locked_level_is_sold_once_and_starts_on_the_next_click()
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

    /// <summary>The clicks land where the confirmation dialog shows its "Yes" button.</summary>
    [Fact]
    public void Repeated_clicks_dont_confirm_a_purchase()
    {
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 500));
        Open(play, ShownLevels);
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
    public void Purchase_is_only_confirmed_after_the_player_has_stopped_mashing_keys()
    {
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 500));
        List<LevelInfo> levels = ShownLevels;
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

    /// <summary>Space mustn't start the next unbeaten level instead, and the bought card must stay where the player clicked it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Space_or_another_click_starts_a_level_that_was_just_bought(bool clicks)
    {
        var card = new Vector2(484, 180);
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 500));
        Open(play, ShownLevels);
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

    /// <summary>The selection can move across locked levels.</summary>
    [Theory]
    [InlineData(1280, 720, 2)]
    [InlineData(720, 1280, 4)]
    public void Arrow_keys_reach_the_last_level_and_Space_starts_it(int width, int height, int rows)
    {
        using Play play = Play.Start(new StartOptions { Size = new(width, height) });
        play.Until(static () => Game.gameMode is { IsRunning: true });
        List<LevelInfo> levels = ShownLevels;
        LevelManager.Inst.GetLevelData(levels[^1].Id).State = MapLockState.Unlocked;
        Open(play, levels);
        for (int row = 0; row < rows; row++)
            play.Hold(Key.Down, 0.05);
        play.Hold(Key.Right, 0.05);
        play.Hold(Key.Space, 0.05);
        play.Until(() => Game.CurrentSceneName == levels[^1].Id);
    }

    [Fact]
    public void Space_starts_the_selected_level_even_if_it_was_scrolled_out_of_view()
    {
        using Play play = Menu.Open();
        Open(play, ShownLevels);
        play.Finger(0, TouchPhase.Moved, App.Size / 2);
        play.Wheel(-8);
        play.Wait(0.1);
        play.Hold(Key.Space, 0.05);
        play.Until(() => Game.CurrentSceneName == "Level01");
    }

    [Fact]
    public void Space_starts_the_level_with_the_fewest_stars_once_all_are_beaten()
    {
        using Play play = Menu.Open();
        List<LevelInfo> levels = ShownLevels;
        foreach (LevelInfo level in levels)
            (LevelManager.Inst.GetLevelData(level.Id).State, LevelManager.Inst.GetLevelData(level.Id).BestStars) = (MapLockState.Unlocked, 3);
        (LevelManager.Inst.GetLevelData(levels[4].Id).BestStars, LevelManager.Inst.GetLevelData(levels[9].Id).BestStars) = (2, 1);
        Open(play, levels);
        play.Hold(Key.Space, 0.05);
        play.Until(() => Game.CurrentSceneName == levels[9].Id);
    }

    [Fact]
    public void Levels_are_grouped_by_difficulty()
    {
        using Play play = Menu.Open();
        Game.Data.Other.ExistingLevelIds = ["A", "B"];
        LevelsPanel panel = Open(play, CreateLevel("A", "Easy"), CreateLevel("N", null), CreateLevel("B", "Hard"), CreateLevel("C", "Easy"));
        Assert.Equal(["Easy: A, C", "Hard: B", ": N"], panel.LevelGroupsContainer.Children.Select(group =>
        {
            var drawer = group.Get<DifficultyGroupDrawer>()!;
            return $"{drawer.Text.Text}: {string.Join(", ", drawer.ContentT.Children.Select(button => button.Get<LevelButton>()!.Info.Id))}";
        }));
        var buttons = new List<LevelButton>();
        panel.GetAllInChildren(buttons, includeInactive: true);
        Assert.Equal("CN", string.Concat(buttons.Where(button => button.NewGroup.Active).Select(button => button.Info.Id)));
    }

    /// <summary>By the second win, the player has beaten all unlocked levels and can afford another one.</summary>
    [Fact]
    public void Space_leads_from_a_win_to_the_next_level_or_its_price()
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        LevelInfo[] levels = [.. Assets.Get<SO_LevelGroup>("Levels/_Groups/Levels")!.levels];
        LevelData[] open = [.. levels.Select(static level => LevelManager.Inst.GetLevelData(level.Id)).Where(static level => level.State == MapLockState.Unlocked)];
        string second = open[1].Id!, levelToBuy = levels.First(level => LevelManager.Inst.GetLevelData(level.Id).State != MapLockState.Unlocked).Id!;
        WinAndContinueTo(second);
        Array.ForEach(open, static level => level.BestStars = 1);
        EconomyManager.Inst.Set(new(CurrencyType.Money, 500));
        WinAndContinueTo(levelToBuy);

        void WinAndContinueTo(string next)
        {
            string previousLevel = Game.CurrentSceneName;
            GameSystem.ForceWin();
            play.Until(() =>
            {
                play.Hold(Key.Space, 0.05);
                if (Scenes.First<MessageScreen>() is { IsShown: true })   // the price dialog ignores hasty key presses
                {
                    play.Wait(1);
                    play.Hold(Key.Enter, 0.05);
                }
                return Game.CurrentSceneName != previousLevel && LevelInfo.IsNumbered(Game.CurrentSceneName);
            }, within: 20);
            Assert.Equal(next, Game.CurrentSceneName);
            play.Until(() => Game.gameMode is { IsRunning: true });
        }
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]   // the player has seen the lootboxes, and put off opening them
    public void Player_returns_to_the_menu_after_a_win_if_the_first_lootbox_is_waiting(int waitingCount, bool returns)
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Game.Data.Other.LastCollectDailyTime = Clock.UtcNow;   // otherwise the daily reward would come first
        while (LootboxManager.inst.CanAddLootbox)
            LootboxManager.inst.TryAddLootbox("Common", instantUnlock: true);
        for (int i = 0; i < waitingCount; i++)
            Game.Data.Inventory.WaitingLootboxes.Add(new() { LootboxId = "Common" });
        GameSystem.ForceWin();
        play.Until(() =>
        {
            play.Hold(Key.Space, 0.05);
            return Game.CurrentSceneName != "Level01";
        }, within: 20);
        play.Wait(2);
        var panels = new List<LevelsPanel>();
        Scenes.All(panels);
        Assert.Equal(returns, panels.Count == 0);
        Assert.NotNull(MainMenuCanvas.inst);
    }

    static LevelsPanel Open(Play play, params List<LevelInfo> levels)
    {
        play.AllowError("Text 'Level.Name.");
        var panel = (LevelsPanel)ScreenManager.inst.Create(new LevelsPanelScreenData { Levels = levels })!;
        play.Wait(0.5);
        return panel;
    }

    static LevelInfo CreateLevel(string id, string? difficulty) => new() { Name = id, difficulty = difficulty == null ? null : Assets.Get<SO_LevelDifficulty>("Levels/_Dfficulties/" + difficulty) };
}
