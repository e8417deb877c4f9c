using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Fairground;

namespace Mirevale.Tests.LevelObjects.Fairground;

public class TinDuckTests
{
    /// <summary>His bill has vanished with him.</summary>
    [Fact]
    public void When_the_player_starts_over_a_duck_is_free_whose_rider_has_turned_to_ash()
    {
        using Play play = Figures.Yard();
        var duck = Put<TinDuck>("TinDuck", new(4, 1));
        SController rider = Figures.AddEnemy(4, 3);
        duck.MountStick(rider, null);
        play.Wait(0.5);
        Assert.True(duck.IsMounted);
        rider.Get<SEnemy>()!.Remove();
        EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
        Assert.Null(duck.Stick);
    }
}
