using System.Runtime.CompilerServices;
using Mirevale.Gameplay;
using Mirevale.Tests.Gameplay.Stages;

namespace Mirevale.Tests.Gameplay;

public class LeftLevelTests
{
    /// <summary>Neither screens that were open in it, nor items from the pool.</summary>
    [Theory]
    [InlineData("Tutorial_New")]
    [InlineData("Test_Items")]
    public void Nothing_keeps_a_level_that_was_left(string name)
    {
        using Play play = StagePlay.Start(name);
        WeakReference level = DropCoin(play);
        Task next = Game.LoadLevel("Level01");
        play.Until(() => next.IsCompleted && Game.gameMode is { IsRunning: true });
        play.Wait(1);
        GC.Collect();
        Assert.False(level.IsAlive);
    }

    /// <summary>A method of its own, or the test itself would keep the level.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference DropCoin(Play play)
    {
        LevelController.instance.MapItemController.DropAtPosition(Assets.Get<Template>("Prefabs/LevelObjects/CoinDrop")!, new(3, 2));
        play.Wait(4);
        return new(LevelController.instance);
    }
}
