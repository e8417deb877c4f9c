using Korvo.Stats;
using Mirevale.Core.Modes;

namespace Mirevale.Tests.Core;

public class LoopTests
{
    class BrokenMode : GameMode
    {
        public override void Tick() => throw new InvalidOperationException("broken");

        protected override Task OnStop() => Task.CompletedTask;
    }

    [Fact]
    public void A_failing_game_mode_does_not_stop_other_tasks()
    {
        using var log = new EngineLogRecorder();
        using Play play = Play.Start();
        play.AllowError("broken");
        var mode = new BrokenMode();
        Scenes.Active.Add(new SceneObject { mode });
        mode.Start().Forget();
        Game.gameMode = mode;
        log.Infos.Clear();
        play.Wait(12);
        Assert.Equal(3, log.Errors.Count);
        Assert.InRange(log.Infos.Count(line => line.Contains("Saving...")), 2, 3);
    }

    [Fact]
    public void Playtime_is_counted_and_saved_during_pauses()
    {
        using var log = new EngineLogRecorder();
        using Play play = Play.Start();
        play.Wait(1);
        Clock.Pause(this);
        play.Wait(10);
        Assert.Equal(3, log.Infos.Count(line => line.Contains("Saving...")));
        Assert.Equal(15, Game.Inst.statManager.GetBasic(EStat.PlaytimeSeconds).Value);
    }

    [Fact]
    public void Only_minimising_the_window_saves()
    {
        using var log = new EngineLogRecorder();
        using Play play = Play.Start();
        play.Wait(1);
        var pauses = new List<bool>();
        Game.Inst.OnGamePauseEvent += pauses.Add;

        Assert.False(Saves(() => Input.Queue.SetFocus(false)));
        Assert.True(Saves(() => Input.Queue.SetMinimised(true)));
        Assert.False(Saves(() => Input.Queue.SetMinimised(false)));
        Assert.Equal([true, false], pauses);

        bool Saves(Action action)
        {
            log.Infos.Clear();
            action();
            play.Frames(1);
            return log.Infos.Any(line => line.Contains("Saving..."));
        }
    }

    [Fact]
    public void Closing_the_window_saves()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        var options = new StartOptions { DataFolder = folder, DeveloperMode = true };
        using (Play.Start(options))
            Game.Data.Stats.DailyIndex = 7;
        using (Play.Start(options))
            Assert.Equal(7, Game.Data.Stats.DailyIndex);
        Directory.Delete(folder, recursive: true);
    }
}
