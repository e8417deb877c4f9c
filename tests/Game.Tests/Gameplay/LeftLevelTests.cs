using System.Runtime.CompilerServices;
using Mirevale.Gameplay;
using Mirevale.Hud;
using Mirevale.Menus.Shop;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Ui.Screens;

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
        AssertForgotten(play, DropBanknote(play));
    }

    /// <summary>The shop is one of the screens that are kept.</summary>
    [Fact]
    public void The_shop_keeps_no_level_in_which_it_was_opened()
    {
        using Play play = StagePlay.Start("Level02");
        AssertForgotten(play, OpenShop(play));
    }

    static void AssertForgotten(Play play, WeakReference level)
    {
        Task next = Game.LoadLevel("Level01");
        play.Until(() => next.IsCompleted && Game.gameMode is { IsRunning: true });
        play.Wait(1);
        GC.Collect();
        Assert.False(level.IsAlive);
    }

    /// <summary>A method of its own, or the test itself would keep the level.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference DropBanknote(Play play)
    {
        LevelController.instance.MapItemController.DropAtPosition(Assets.Get<Template>("Prefabs/LevelObjects/BanknoteDrop")!, new(3, 2));
        play.Wait(4);
        return new(LevelController.instance);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference OpenShop(Play play)
    {
        GameUI.Inst.BeforeStart.ShopMenuButton.Click();
        play.Until(() => ScreenManager.inst.TryGetScreen(typeof(ShopScreen), out _));
        ScreenManager.inst.HideAllCurrent<ShopScreen>();
        play.Wait(1);
        return new(LevelController.instance);
    }
}
