using Mirevale.Data.Records;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;

namespace Mirevale.Tests.Maps;

public class MapPlayTests
{
    /// <summary>The player flies straight into the flag.</summary>
    [Fact]
    public void Winning_a_map_updates_its_record()
    {
        using Play play = Play.Start();
        play.PlayMap("""{ "Type": 6, "Pos": "vec2(30,8)" }, { "Type": 4, "Pos": "vec2(47,13.5)" }""");
        play.Wait(1);
        play.Hold(Key.Space, 1);
        play.Until(() => Clock.Scale < 0.1, within: 5);
        play.Hold(Key.Space, 0.1);
        play.Until(() => GameSystem.inst.Result == GameResult.Win, within: 6);
        OnlineLevelData record = Assert.Single(Game.Data.Gameplay.OnlineLevels);
        Assert.Equal((1, 1), (record.Attempts, record.Wins));
        Assert.InRange(record.BestTime, 0.1f, 6);
    }

    /// <summary>The game only asks once, because the map may lead back to the goal anyway.</summary>
    [Fact]
    public void Restart_is_offered_once_if_the_goal_is_behind_the_checkpoint()
    {
        using Play play = Play.Start();
        play.PlayMap("""{ "Type": 6 }, { "Type": 6, "Pos": "vec2(40,0)" }, { "Type": 4, "Pos": "vec2(20,50)" }""");
        GameSystem level = GameSystem.inst;
        level.Lifes.Value = 9;
        play.LeaveStage();
        LevelController.instance.SetCheckpointStage(Scenes.All<StageController>().MaxBy(static stage => stage.Object.Position.X)!);
        var offers = new List<bool>();
        for (int i = 0; i < 4; i++)
        {
            LevelController.instance.CurrentStage.Value!.ForceExitStage();
            play.Hold(Key.R, 0.1);
            play.Wait(0.5);
            offers.Add(Scenes.First<MessageScreen>() != null);
            if (offers[^1])
                play.Tap("No");
            play.Until(static () => LevelController.instance.CurrentStage.Value != null);
        }
        Assert.Equal([false, true, false, false], offers);
        Assert.Equal(5, level.Lifes.Value);
    }

    [Fact]
    public void Map_without_a_start_shows_an_error_and_returns_to_the_menu()
    {
        using Play play = Play.Start();
        play.AllowError("FailedToLoadMap");
        play.PlayMap("""{ "Type": 4 }""");
        play.Wait(1);
        Assert.EndsWith("This map has no start.", Scenes.First<MessageScreen>()!.MessageText.Text);
        play.Tap("OK");
        play.Until(() => Game.IsMenu);
    }
}
