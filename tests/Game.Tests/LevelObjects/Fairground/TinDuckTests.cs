using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Fairground;

namespace Mirevale.Tests.LevelObjects.Fairground;

public class TinDuckTests
{
    /// <summary>The rider's false bill disappears together with the rider.</summary>
    [Fact]
    public void A_restart_frees_a_duck_whose_rider_has_disappeared()
    {
        using Play play = Figures.OpenSandbox();
        var duck = Spawn<TinDuck>("TinDuck", new(4, 1));
        SController rider = Figures.AddEnemy(4, 3);
        duck.MountStick(rider, null);
        play.Wait(0.5);
        Assert.True(duck.IsMounted);
        rider.Get<SEnemy>()!.Remove();
        EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
        Assert.Null(duck.Stick);
    }
}
