using Mirevale.Gameplay.Cameras.Slowmotion;

namespace Mirevale.Tests.Gameplay.Cameras.Slowmotion;

public class SlowmotionTests
{
    [Fact]
    public void Slow_motion_lasts_until_its_condition_is_met()
    {
        using Play play = CameraLevel.Start().Play;
        SlowmotionManager slowmotion = SlowmotionManager.instance;
        bool isOver = false;
        slowmotion.CreateSlowmotion(new() { targetTimeScaleValue = 0.025f, transitionInDuration = 0.5f, transitionOutDuration = 0.25f, eventController = () => isOver });
        slowmotion.canStopSlowmotion = false;
        play.Wait(0.25);
        Assert.InRange(Clock.Scale, 0.4f, 0.6f);

        var pause = new object();
        Clock.Pause(pause);
        slowmotion.StopSlowmotion();
        play.Wait(5);
        Assert.Equal(0, Clock.Scale);
        Clock.Resume(pause);
        Assert.Equal(0.025f, Clock.Scale);

        isOver = true;
        play.Wait(0.3);
        Assert.Equal(1, Clock.Scale);
        slowmotion.CreateSlowmotion(new());
        Assert.Equal(SlowmotionState.none, slowmotion.state);
    }

    [Fact]
    public void Stopping_slow_motion_or_leaving_the_level_restores_the_speed()
    {
        using Play play = CameraLevel.Start().Play;
        Clock.BaseScale = 2;
        SlowmotionManager.instance.CreateSlowmotion(new() { targetTimeScaleDuration = 100 });
        play.Wait(1);
        Assert.Equal(0.1f, Clock.Scale);
        SlowmotionManager.instance.StopSlowmotion();
        Assert.Equal(2, Clock.Scale);

        SlowmotionManager.instance.CreateSlowmotion(new() { targetTimeScaleDuration = 100 });
        Game.LoadMenu().Forget();
        play.Until(() => Game.CurrentSceneName == "Menu" && Game.gameMode is { IsRunning: true });
        Assert.Equal(1, Clock.Scale);
    }
}
