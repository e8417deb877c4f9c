using Mirevale.Data.Records;
using Mirevale.Menus;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Levels;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests;

/// <summary>A new player's first evening, as the game is delivered.</summary>
public class RoadTests
{
    [Fact]
    public void What_is_won_is_there_at_the_next_start()
    {
        string savings = Directory.CreateTempSubdirectory("road").FullName;
        float bestTime;
        using (Play play = Start(savings))
        {
            Assert.Equal(("prod", "Tutorial_New"), (Game.GameConfigId, Game.CurrentSceneName));
            WinAndClaim(play);
            Assert.Equal("300", ShownMoney());
            ChooseLevel01(play);
            WinAndClaim(play);
            Assert.Equal("600", ShownMoney());
            bestTime = Record().BestTime;
        }

        using (Play play = Start(savings))
        {
            Assert.True(Game.IsMenu);
            play.Wait(1);
            Assert.Equal("600", ShownMoney());
            play.Tap("Play");
            play.Wait(1);
            Assert.Equal(3, ShownStars());
            Assert.Equal((1, 1, bestTime), (Record().Starts, Record().Wins, Record().BestTime));
        }
        Directory.Delete(savings, recursive: true);
    }

    /// <summary>A tap fails if anything lies over what is tapped.</summary>
    [Fact]
    public void Nothing_stands_between_one_win_and_the_next()
    {
        using Play play = Menu.Open();
        play.Wait(1);
        for (int win = 0; win < 5; win++)
        {
            ChooseLevel01(play);
            WinAndClaim(play);
        }
        Assert.Equal(5, Record().Wins);
        ChooseLevel01(play);
    }

    static Play Start(string savings)
    {
        Play play = Play.Start(new StartOptions { Data = savings });
        play.Until(() => Game.gameMode is { IsRunning: true });
        return play;
    }

    static void ChooseLevel01(Play play)
    {
        play.Tap("Play");
        play.Wait(1);
        play.Tap("Roof to roof");
        play.Until(() => Game.CurrentSceneName == "Level01");
    }

    static void WinAndClaim(Play play)
    {
        PlayTests.Win(play);
        Assert.Single(All<RewardDrawerBasic>());
        play.Tap("Claim");
        play.Until(() => Game.IsMenu);
        play.Wait(2);
    }

    static LevelData Record() => LevelManager.Inst.GetLevelData("Level01");

    static string ShownMoney() => All<CurrencyText>().Find(counter => counter.CurrencyType == CurrencyType.Money)!.Text.Text;

    static int ShownStars()
    {
        LevelButton level = All<LevelButton>().Find(button => button.Info.Id == "Level01")!;
        return level.Stars.Object.Children.Count(star => star.Get<Image>()!.Sprite == Assets.Get<Sprite>("UI/star#gold"));
    }

    static List<T> All<T>() where T : Component
    {
        var all = new List<T>();
        Scenes.All(all);
        return all;
    }
}
