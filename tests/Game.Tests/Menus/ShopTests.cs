using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Menus.Shop;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Tests.Ui.Screens;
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
            play.Tap("Vehicle");
            play.Wait(0.2);
            play.Tap("vehicle.Bike_0");
            play.Wait(0.2);
            Assert.Equal(("vehicle.Bike_0", "vehicle.Motorcycle_0"), (Shop.SelectedProduct.Value, Equiped(ProductType.Vehicle)));
            Choose(play, Price600);
            Shop.BuyButtons[0].Click();
            Press(play, Shop.BuyButtons[0]);
            var auditor = Scenes.Active.Add(new SceneObject("auditor")).Add(new Auditor());
            play.Tap("Yes");
            play.Wait(0.5);
            Assert.Throws<PlayFailed>(() => play.Tap("Yes"));
            Assert.Equal((0, Price600, false), (Money, Equiped(ProductType.Weapon), auditor.FoundHalfAPurchase));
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

    [Fact]
    public void Two_stunts_change_places_a_third_drops_the_first_and_none_is_enough()
    {
        using Play play = Menu.Open();
        Open(play);
        EconomyManager.Inst.UnlockProduct(Game.DataController.GetProductData("stunt_star_0")!);
        Choose(play, "stunt_star_0");
        Assert.Equal(["stunt_caterpillar_0", "stunt_star_0"], Stunts);
        Press(play, Shop.SwapItemsButton);
        Assert.Equal(["stunt_star_0", "stunt_caterpillar_0"], Stunts);
        Choose(play, "stunt_star_0");
        Choose(play, "stunt_caterpillar_0");
        Assert.Empty(Stunts);
    }

    [Fact]
    public void Another_look_of_a_weapon_is_tried_on_bought_and_then_in_his_hands()
    {
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Gems, 25));
        Open(play);
        play.Hold(Key.Right, 0.1);
        play.Wait(0.3);
        Assert.Equal(("weapon.Gun_0.Golden", ProductVariantType.None), (Shop.GetCurrentProduct()!.ProductId, Look));
        Press(play, Shop.BuyButtons[0]);
        play.Tap("Yes");
        play.Wait(0.5);
        Assert.Equal(("weapon.Gun_0.Golden", ProductVariantType.Golden, 0), (Shop.GetCurrentProduct()!.ProductId, Look, EconomyManager.Inst.Get(CurrencyType.Gems).Amount));
        play.Hold(Key.Left, 0.1);
        Assert.Equal(ProductVariantType.None, Look);
    }

    [Fact]
    public void It_opens_with_a_save_that_knows_other_things()
    {
        using Play play = Menu.Open();
        foreach (ProductType type in new[] { ProductType.Weapon, ProductType.Stunt })
        {
            ShopGroupController group = Game.DataController.GetShopData(type)!;
            group.Clear();
            group.Add(["weapon.Spoon"]);
        }
        Open(play);
        Assert.Null(Shop.GetCurrentProduct());
        Choose(play, "stunt_flip_0");
        Choose(play, "weapon.Gun_0");
        Assert.Equal("weapon.Gun_0", Equiped(ProductType.Weapon));
    }

    static IReadOnlyList<string> Stunts => Game.DataController.GetShopData(ProductType.Stunt)!.SelectedProducts;
    static ProductVariantType Look => Game.DataController.GetEquipedVariant("weapon.Gun_0");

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

    /// <summary>Looks in every frame, after any of which the game may be saved and end.</summary>
    class Auditor : Component
    {
        public bool FoundHalfAPurchase { get; private set; }

        protected override void OnLateFrame() => FoundHalfAPurchase |= Money == 0 != (Game.DataController.GetProductData(Price600)!.State == ShopProductState.Unlocked);
    }
}
