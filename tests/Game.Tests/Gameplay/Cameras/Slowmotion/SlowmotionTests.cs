using Mirevale.Gameplay.Cameras.Slowmotion;

namespace Mirevale.Tests.Gameplay.Cameras.Slowmotion;

public class SlowmotionTests
{
    [Fact]
    public void Time_slows_down_until_it_is_told_to_go_on()
    {
        using Play play = LevelView.Open().Play;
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
    public void A_stopped_one_or_a_level_that_is_left_gives_time_back_its_speed()
    {
        using Play play = LevelView.Open().Play;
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
