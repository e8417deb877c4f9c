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
    public void Who_fails_stops_neither_the_others_nor_the_save()
    {
        using var log = new EngineLines();
        using Play play = Play.Start();
        play.Allow("broken");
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
    public void The_closed_window_loses_nothing()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        var options = new StartOptions { Data = folder, Developer = true };
        using (Play.Start(options))
            Game.Data.Stats.DailyIndex = 7;
        using (Play.Start(options))
            Assert.Equal(7, Game.Data.Stats.DailyIndex);
        Directory.Delete(folder, recursive: true);
    }
}
