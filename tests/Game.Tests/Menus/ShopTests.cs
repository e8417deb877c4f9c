using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Menus.Main;
using Mirevale.Menus.Shop;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Menus;

public class ShopTests
{
    const string Price600 = "weapon.Taser_0";

    static ShopScreen Shop => Scenes.First<ShopScreen>()!;
    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    [Fact]
    public void What_is_bought_is_paid_once_and_in_his_hands_at_the_next_start()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data, Developer = true };
        using (Play play = Play.Start(options))
        {
            play.Until(() => Game.gameMode is { IsRunning: true });
            EconomyManager.Inst.Set(new(CurrencyType.Money, 599));
            Open(play);
            Choose(play, Price600);
            Press(play, Shop.BuyButtons[0]);
            play.Tap("OK");    // 1 is missing
            play.Wait(0.5);
            Assert.Equal((599, "weapon.Gun_0"), (Money, Equiped(ProductType.Weapon)));

            EconomyManager.Inst.Set(new(CurrencyType.Money, 600));
            Choose(play, Price600);
            Shop.BuyButtons[0].Click();
            Press(play, Shop.BuyButtons[0]);
            play.Tap("Yes");
            play.Wait(0.5);
            Assert.Throws<PlayFailed>(() => play.Tap("Yes"));
            Assert.Equal((0, Price600), (Money, Equiped(ProductType.Weapon)));
            Game.DataManager.Save();
        }
        using Play next = Play.Start(options);
        next.Until(() => Game.gameMode is { IsRunning: true });
        Assert.Equal("Taser_0", $"{Game.DataController.GetEquipedWeapon().Type}");
    }

    [Fact]
    public void Before_a_level_it_lies_over_a_game_that_waits()
    {
        using Play play = StagePlay.Start("Level01");
        play.Wait(1);
        play.Tap("shop");
        play.Wait(0.5);
        play.Hold(Key.Space, 0.5);
        Choose(play, "vehicle.Bike_0");
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Equal((GameState.BeforeGameplay, null), (GameSystem.inst.State, Scenes.First<ShopScreen>()));
        play.Hold(Key.Space, 0.5);
        play.Wait(0.2);
        Assert.Equal(GameState.Gameplay, GameSystem.inst.State);
    }

    static void Open(Play play)
    {
        play.Wait(0.3);
        play.Tap("Shop");
        play.Wait(0.5);
    }

    static void Choose(Play play, string product)
    {
        Shop.Choose(product);
        play.Wait(0.2);
    }

    static void Press(Play play, MButton button)
    {
        play.Tap(button.Root.Object.ToWorld(button.Root.Rect.Center));
        play.Wait(0.5);
    }

    static string? Equiped(ProductType type) => Game.DataController.GetShopData(type)!.SelectedProducts.SingleOrDefault();
}
