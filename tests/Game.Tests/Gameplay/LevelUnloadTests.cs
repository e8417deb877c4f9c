using System.Runtime.CompilerServices;
using Mirevale.Gameplay;
using Mirevale.Hud;
using Mirevale.Menus.Shop;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Gameplay;

public class LevelUnloadTests
{
    /// <summary>Neither open screens nor pooled items may keep references to the level.</summary>
    [Theory]
    [InlineData("Tutorial_New")]
    [InlineData("Test_Items")]
    public void Levels_are_garbage_collected_after_leaving_them(string name)
    {
        using Play play = StageLevel.Start(name);
        AssertIsCollected(play, DropBanknote(play));
    }

    /// <summary>The shop screen itself is kept between levels.</summary>
    [Fact]
    public void The_shop_does_not_keep_the_level_it_was_opened_in()
    {
        using Play play = StageLevel.Start("Level02");
        AssertIsCollected(play, OpenShop(play));
    }

    static void AssertIsCollected(Play play, WeakReference level)
    {
        Task loading = Game.LoadLevel("Level01");
        play.Until(() => loading.IsCompleted && Game.gameMode is { IsRunning: true });
        play.Wait(1);
        GC.Collect();
        Assert.False(level.IsAlive);
    }

    /// <summary>Drops a banknote and returns a weak reference to the level. Must not be inlined, or the test itself would keep the level alive.</summary>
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
