using Mirevale.Data.Records;
using Mirevale.DevTools;
using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Progression.Levels;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.DevTools;

public class DevCheatsTests
{
    static DevCheatsScreen Screen => Scenes.First<DevCheatsScreen>()!;

    /// <summary>Each tap takes three frames.</summary>
    [Theory]
    [InlineData(5, 0, true)]
    [InlineData(4, 0, false)]
    [InlineData(8, 0.07, true)]
    [InlineData(20, 0.25, false)]
    public void Only_fast_taps_in_the_corner_open_the_screen(int taps, double pause, bool shouldOpen)
    {
        using Play play = Menu.Open();
        TapCorner(play, taps, pause);
        Assert.Equal(shouldOpen, Screen.IsOpen);
    }

    [Fact]
    public void Screen_unlocks_everything_in_any_scene()
    {
        using Play play = Menu.Open();
        Game.LoadLevel("Level01").Forget();
        play.Until(static () => Game.CurrentSceneName == "Level01" && Game.gameMode is { IsRunning: true });
        TapCorner(play, 5);
        play.Wait(0.5);
        play.Tap("Add 10,000 $");
        play.Tap("DevCheats.UnlockLevels");
        play.Tap("DevCheats.UnlockItems");
        Assert.Equal(10_000, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
        Assert.All(Game.contentManager.LevelInfos, static level => Assert.Equal(MapLockState.Unlocked, LevelManager.Inst.GetLevelData(level.Id).State));
        Assert.All(Game.contentManager.AllProductsInfo, static product => Assert.Equal(ShopProductState.Unlocked, Game.DataController.GetProductData(product.ProductId)!.State));
        play.Press(Key.Escape);
        Assert.False(Screen.IsOpen);
    }

    internal static void TapCorner(Play play, int taps, double pause = 0)
    {
        for (int i = 0; i < taps; i++)
        {
            play.Tap(App.Size - new Vector2(20, 20));
            play.Wait(pause);
        }
    }
}
