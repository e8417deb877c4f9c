using Korvo.Ads.Core;
using Korvo.Stats;
using Mirevale.Economy;
using Mirevale.Economy.Prices;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Menus.Preview;
using Mirevale.Menus.Shop;
using Mirevale.Online.Connection;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Ads;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Tests.Maps;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Text;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Menus.Shop;

public class ShopTests
{
    const string ProductFor600 = "weapon.Taser_0";

    static ShopScreen Shop => Scenes.First<ShopScreen>()!;
    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    [Fact]
    public void Purchase_is_paid_for_exactly_once()
    {
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 599));
        Open(play);
        Choose(play, ProductFor600);
        Press(play, Shop.Checkout.BuyButtons[0]);
        play.Hold(Key.Escape, 0.1);   // closes the message that the player is 1 short
        play.Wait(0.5);
        Assert.Equal((599, "weapon.Gun_0"), (Money, GetEquippedProduct(ProductType.Weapon)));

        EconomyManager.Inst.Set(new(CurrencyType.Money, 600));
        play.Tap("Vehicle");
        play.Wait(0.2);
        play.Tap("vehicle.Bike_0");
        play.Wait(0.2);
        Assert.Equal(("vehicle.Bike_0", "vehicle.Motorcycle_0"), (Shop.SelectedProduct.Value, GetEquippedProduct(ProductType.Vehicle)));
        Choose(play, ProductFor600);
        Shop.Checkout.BuyButtons[0].Click();
        Press(play, Shop.Checkout.BuyButtons[0]);
        var auditor = Scenes.Active.Add(new SceneObject("auditor")).Add(new Auditor());
        play.Tap("Yes", within: 1);
        play.Wait(0.5);
        Assert.Throws<PlayFailedException>(() => play.Tap("Yes"));
        Assert.Equal((0, ProductFor600, false), (Money, GetEquippedProduct(ProductType.Weapon), auditor.FoundIncompletePurchase));
    }

    [Fact]
    public void Price_is_red_until_the_player_can_afford_it()
    {
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 599));
        Open(play);
        Choose(play, ProductFor600);
        List<ShopProductButton> cards = [];
        Scenes.All(cards);
        (bool, bool) IsRed() => (Shop.Checkout.BuyButtons[0] is var button && button.PriceText.Color != button.Text!.Color,
            cards.Find(static card => card.Info.ProductId == ProductFor600)!.Text.Text.Contains("<color"));
        Assert.Equal((true, true), IsRed());
        EconomyManager.Inst.Add(new(CurrencyType.Money, 1));   // as if the player had watched an ad in the shop
        Assert.Equal((false, false), IsRed());
    }

    [Fact]
    public void Coins_are_only_accepted_while_the_server_is_connected()
    {
        using Play play = Menu.Open();
        Open(play);
        Choose(play, "skin.Golden_0");
        Assert.DoesNotContain(CurrencyType.Coins, GetOfferedCurrencies());
        EconomyManager.Inst.Set(new(CurrencyType.Coins, 2010));
        Press(play, Shop.Checkout.BuyButtons[0]);
        Assert.Equal(MFormat.Localize("Server.IsMissing"), Scenes.First<MessageScreen>()!.MessageText.Text);
        InternetChecker.Inst.IsConnected.Value = true;
        Assert.Contains(CurrencyType.Coins, GetOfferedCurrencies());
        InternetChecker.Inst.IsConnected.Value = false;
        Assert.DoesNotContain(CurrencyType.Coins, GetOfferedCurrencies());

        static IEnumerable<CurrencyType> GetOfferedCurrencies() => Shop.Checkout.BuyButtons.Where(static button => button.Object.ActiveInScene).Select(static button => button.Price!.Type);
    }

    [Fact]
    public void Products_without_a_price_are_not_for_sale()
    {
        using Play play = Menu.Open();
        Game.Config<ProductPricesRemoteConfig>().Prices[ProductFor600] = new();
        Open(play);
        List<ShopProductButton> cards = [];
        Scenes.All(cards);
        Assert.Equal([true, false], new[] { "weapon.Crossbow_0", ProductFor600 }.Select(product => cards.Exists(card => card.Info.ProductId == product)));
    }

    [Fact]
    public void Bought_products_are_equipped_in_the_next_level()
    {
        using var folder = new TemporaryDataFolder();
        using (Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true }))
        {
            play.Until(() => Game.gameMode is { IsRunning: true });
            EconomyManager.Inst.Set(new(CurrencyType.Money, 100_000));
            Open(play);
            foreach (string product in new[] { "gadget.Parachute", "skin.Gopnik", "stunt_star_0", "stunt_swan_0", "vehicle.Skate_0", "weapon.Snowball_0" })
                Buy(play, product);
            play.Hold(Key.Right, 0.1);
            play.Wait(0.2);
            Buy(play, product: null);   // the New Year variant
            Game.DataManager.Save();
        }
        using Play next = StageLevel.Start(new StartOptions { Scene = "Level01", DataFolder = Files.Data, DeveloperMode = true });
        GameSystem level = GameSystem.inst;
        Assert.Equal(("Snowball_0", ProductVariantType.NewYear), ($"{level.GetPlayerWeapon(out ProductVariantType variant)!.Type}", variant));
        Assert.Equal(("Parachute", "Gopnik", "Skate_0"), ($"{level.GetPlayerGadget()!.Type}", $"{level.GetPlayerSkin().GetFirstSkinType()}", $"{Game.DataController.GetEquipedVehicle().Type}"));
        Assert.Equal(["stunt_star_0", "stunt_swan_0"], level.GetEquipedStunts().Select(static stunt => stunt.StuntName));
    }

    [Fact]
    public void Shop_keeps_the_level_from_starting_and_shows_what_it_provides()
    {
        using Play play = StageLevel.Start("Level16");
        play.Wait(1);
        play.Tap("shop");
        play.Wait(0.5);
        play.Hold(Key.Space, 0.5);
        Assert.Equal((true, MFormat.Localize("weapon.name.Shotgun_1")), (Shop.AllowedContentGroup.ActiveInScene, Shop.AllowedContentName.Text));
        Choose(play, "vehicle.Bike_0");
        Assert.False(Shop.AllowedContentGroup.ActiveInScene);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Equal((GameState.BeforeGameplay, false), (GameSystem.inst.State, Shop.IsOpen));
        play.Hold(Key.Space, 0.5);
        play.Wait(0.2);
        Assert.Equal(GameState.Gameplay, GameSystem.inst.State);
    }

    [Fact]
    public void Purchases_before_a_player_made_map_count_towards_missions()
    {
        using Play play = Play.Start();
        play.PlayMap("""{ "Type": 60 }""");
        EconomyManager.Inst.Set(new(CurrencyType.Money, 600));
        play.Wait(1);
        play.Tap("shop");
        play.Wait(0.5);
        Buy(play, ProductFor600);
        Assert.Equal((0, 1, 600), (Money, GetStat(EStat.BuyProduct), GetStat(EStat.MoneySpend)));

        static int GetStat(EStat stat) => StatManager.Instance.GetBasic(stat).Value;
    }

    [Fact]
    public void Stunts_can_be_swapped_replaced_and_removed()
    {
        using Play play = Menu.Open();
        Open(play);
        EconomyManager.Inst.UnlockProduct(Game.DataController.GetProductData("stunt_star_0")!);
        Choose(play, "stunt_star_0");
        Assert.Equal(["stunt_caterpillar_0", "stunt_star_0"], EquippedStunts);
        Press(play, Shop.SwapItemsButton);
        Assert.Equal(["stunt_star_0", "stunt_caterpillar_0"], EquippedStunts);
        Choose(play, "stunt_star_0");
        Choose(play, "stunt_caterpillar_0");
        Assert.Empty(EquippedStunts);
    }

    [Theory]
    [InlineData(VehicleType.Motorcycle_0, 2)]
    [InlineData(VehicleType.Jeep_0, 1)]
    public void Riders_are_fully_visible_in_every_pose(VehicleType vehicle, int pose)
    {
        using Play play = Menu.Open();
        Game.DataController.GetVehicleData(vehicle).PoseIndex = pose;
        Open(play);
        Choose(play, $"vehicle.{vehicle}");
        play.Wait(1);
        var figures = new List<StickPreview>();
        Scenes.All(figures);
        StickPreview figure = figures.Single(static preview => preview.ScreenArea.Exists());
        Box stage = figure.ScreenArea!.Rect;
        (float left, float right) = (figure.ScreenArea.Object.ToWorld(stage.Low).X, figure.ScreenArea.Object.ToWorld(stage.High).X);
        Assert.All(figure.PreviewController.physicsController.physicsLimbs, limb =>
        {
            Assert.True(figure.CameraFit!.Camera.ToScreen(limb.col.Bounds.Low).X >= left, limb.limbName);
            Assert.True(figure.CameraFit.Camera.ToScreen(limb.col.Bounds.High).X <= right, limb.limbName);
        });
    }

    [Fact]
    public void Weapon_variant_can_be_previewed_bought_and_equipped()
    {
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Gems, 25));
        Open(play);
        play.Hold(Key.Right, 0.1);
        play.Wait(0.3);
        Assert.Equal(("weapon.Gun_0.Golden", ProductVariantType.None), (Shop.GetCurrentProduct()!.ProductId, EquippedVariant));
        Press(play, Shop.Checkout.BuyButtons[0]);
        play.Tap("Yes", within: 1);
        play.Wait(0.5);
        Assert.Equal(("weapon.Gun_0.Golden", ProductVariantType.Golden, 0), (Shop.GetCurrentProduct()!.ProductId, EquippedVariant, EconomyManager.Inst.Get(CurrencyType.Gems).Amount));

        string name = Shop.ProductName.Text;
        play.Hold(Key.Escape, 0.05);
        Open(play);
        Assert.Equal(name, Shop.ProductName.Text);
        play.Hold(Key.Left, 0.1);
        Assert.Equal(ProductVariantType.None, EquippedVariant);
    }

    [Fact]
    public void Product_for_three_ads_unlocks_after_the_third()
    {
        using Play play = Menu.Open();
        AdManager.Inst = new Ads();
        Game.Config<ProductPricesRemoteConfig>().Prices[ProductFor600] = new() { Currencies = [new(CurrencyType.Ads, 3)] };
        Open(play);
        Choose(play, ProductFor600);
        foreach (int left in new[] { 3, 2, 1 })
        {
            Assert.Equal(("weapon.Gun_0", $"{left}<sprite name=\"Ads\">"), (GetEquippedProduct(ProductType.Weapon), Shop.Checkout.BuyButtons[0].PriceText.Text));
            Press(play, Shop.Checkout.BuyButtons[0]);
        }
        Assert.Equal(ProductFor600, GetEquippedProduct(ProductType.Weapon));
    }

    [Fact]
    public void Clicks_while_the_shop_is_closing_dont_equip_anything()
    {
        using Play play = Menu.Open();
        Open(play);
        Choose(play, "weapon.None");
        play.Hold(Key.Escape, 0.05);
        Choose(play, "weapon.Gun_0");
        Assert.Equal("weapon.None", GetEquippedProduct(ProductType.Weapon));
    }

    [Fact]
    public void Shop_opens_even_if_the_save_contains_unknown_products()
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
        Assert.Equal("weapon.Gun_0", GetEquippedProduct(ProductType.Weapon));
    }

    static IReadOnlyList<string> EquippedStunts => Game.DataController.GetShopData(ProductType.Stunt)!.SelectedProducts;
    static ProductVariantType EquippedVariant => Game.DataController.GetEquipedVariant("weapon.Gun_0");

    static void Open(Play play)
    {
        play.Wait(0.3);
        play.Tap("Shop");
        play.Wait(0.5);
    }

    static void Choose(Play play, string product)
    {
        Shop.ChooseProduct(product);
        play.Wait(0.2);
    }

    /// <param name="product">Null to buy the selected product.</param>
    static void Buy(Play play, string? product)
    {
        if (product != null)
            Choose(play, product);
        Press(play, Shop.Checkout.BuyButtons[0]);
        play.Tap("Yes", within: 1);
        play.Wait(0.5);
    }

    static void Press(Play play, MButton button)
    {
        play.Tap(button.Root.Object.ToWorld(button.Root.Rect.Center));
        play.Wait(0.5);
    }

    static string? GetEquippedProduct(ProductType type) => Game.DataController.GetShopData(type)!.SelectedProducts.SingleOrDefault();

    class Ads : AdManager
    {
        public override bool HasAds => true;

        public override Task<AdShowResponse> Show(string adType, string placement) => Task.FromResult(new AdShowResponse(AdShowResponseType.Success));
    }

    /// <summary>Looks for incomplete purchases after every frame, because the game may save and quit at any time.</summary>
    class Auditor : Component
    {
        public bool FoundIncompletePurchase { get; private set; }

        protected override void OnLateFrame() => FoundIncompletePurchase |= Money == 0 != (Game.DataController.GetProductData(ProductFor600)!.State == ShopProductState.Unlocked);
    }
}
