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
    const string Price600 = "weapon.Taser_0";

    static ShopScreen Shop => Scenes.First<ShopScreen>()!;
    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    [Fact]
    public void What_is_bought_is_paid_once()
    {
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 599));
        Open(play);
        Choose(play, Price600);
        Press(play, Shop.Counter.BuyButtons[0]);
        play.Hold(Key.Escape, 0.1);    // 1 is missing, it says
        play.Wait(0.5);
        Assert.Equal((599, "weapon.Gun_0"), (Money, Equiped(ProductType.Weapon)));

        EconomyManager.Inst.Set(new(CurrencyType.Money, 600));
        play.Tap("Vehicle");
        play.Wait(0.2);
        play.Tap("vehicle.Bike_0");
        play.Wait(0.2);
        Assert.Equal(("vehicle.Bike_0", "vehicle.Motorcycle_0"), (Shop.SelectedProduct.Value, Equiped(ProductType.Vehicle)));
        Choose(play, Price600);
        Shop.Counter.BuyButtons[0].Click();
        Press(play, Shop.Counter.BuyButtons[0]);
        var auditor = Scenes.Active.Add(new SceneObject("auditor")).Add(new Auditor());
        play.Tap("Yes", within: 1);
        play.Wait(0.5);
        Assert.Throws<PlayFailedException>(() => play.Tap("Yes"));
        Assert.Equal((0, Price600, false), (Money, Equiped(ProductType.Weapon), auditor.FoundHalfAPurchase));
    }

    [Fact]
    public void A_price_is_red_until_he_has_earned_what_he_lacks()
    {
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 599));
        Open(play);
        Choose(play, Price600);
        List<ShopProductButton> cards = [];
        Scenes.All(cards);
        (bool, bool) IsRed() => (Shop.Counter.BuyButtons[0] is var button && button.PriceText.Color != button.Text!.Color,
            cards.Find(static card => card.Info.ProductId == Price600)!.Text.Text.Contains("<color"));
        Assert.Equal((true, true), IsRed());
        EconomyManager.Inst.Add(new(CurrencyType.Money, 1));    // as a film does, which the shop itself offers
        Assert.Equal((false, false), IsRed());
    }

    [Fact]
    public void He_can_pay_with_coins_while_the_server_answers()
    {
        using Play play = Menu.Open();
        Open(play);
        Choose(play, "skin.Golden_0");
        Assert.DoesNotContain(CurrencyType.Coins, Offered());
        EconomyManager.Inst.Set(new(CurrencyType.Coins, 2010));
        Press(play, Shop.Counter.BuyButtons[0]);
        Assert.Equal(MFormat.Localize("Server.IsMissing"), Scenes.First<MessageScreen>()!.MessageText.Text);
        InternetChecker.Inst.IsConnected.Value = true;
        Assert.Contains(CurrencyType.Coins, Offered());
        InternetChecker.Inst.IsConnected.Value = false;
        Assert.DoesNotContain(CurrencyType.Coins, Offered());

        static IEnumerable<CurrencyType> Offered() => Shop.Counter.BuyButtons.Where(static button => button.Object.ActiveInScene).Select(static button => button.Price!.Type);
    }

    [Fact]
    public void What_a_host_gives_no_price_is_not_for_sale()
    {
        using Play play = Menu.Open();
        Game.Config<ProductPricesRemoteConfig>().Prices[Price600] = new();
        Open(play);
        List<ShopProductButton> cards = [];
        Scenes.All(cards);
        Assert.Equal([true, false], new[] { "weapon.Crossbow_0", Price600 }.Select(product => cards.Exists(card => card.Info.ProductId == product)));
    }

    [Fact]
    public void What_he_bought_of_each_group_is_with_him_in_the_next_level()
    {
        using var folder = new PlayerFolder();
        using (Play play = Play.Start(new StartOptions { Data = Files.Data, DeveloperMode = true }))
        {
            play.Until(() => Game.gameMode is { IsRunning: true });
            EconomyManager.Inst.Set(new(CurrencyType.Money, 100_000));
            Open(play);
            foreach (string product in new[] { "gadget.Parachute", "skin.Gopnik", "stunt_star_0", "stunt_swan_0", "vehicle.Skate_0", "weapon.Snowball_0" })
                Buy(play, product);
            play.Hold(Key.Right, 0.1);
            play.Wait(0.2);
            Buy(play, product: null);    // the festive one
            Game.DataManager.Save();
        }
        using Play next = StagePlay.Start(new StartOptions { Scene = "Level01", Data = Files.Data, DeveloperMode = true });
        GameSystem level = GameSystem.inst;
        Assert.Equal(("Snowball_0", ProductVariantType.NewYear), ($"{level.GetPlayerWeapon(out ProductVariantType look)!.Type}", look));
        Assert.Equal(("Parachute", "Gopnik", "Skate_0"), ($"{level.GetPlayerGadget()!.Type}", $"{level.GetPlayerSkin().GetFirstSkinType()}", $"{Game.DataController.GetEquipedVehicle().Type}"));
        Assert.Equal(["stunt_star_0", "stunt_swan_0"], level.GetEquipedStunts().Select(static stunt => stunt.StuntName));
    }

    [Fact]
    public void Before_a_level_it_lies_over_a_game_that_waits_and_tells_what_that_lends()
    {
        using Play play = StagePlay.Start("Level16");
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
    public void What_he_buys_before_a_friends_map_counts_for_his_missions()
    {
        using Play play = Play.Start();
        play.PlayMap("""{ "Type": 60 }""");
        EconomyManager.Inst.Set(new(CurrencyType.Money, 600));
        play.Wait(1);
        play.Tap("shop");
        play.Wait(0.5);
        Buy(play, Price600);
        Assert.Equal((0, 1, 600), (Money, Counted(EStat.BuyProduct), Counted(EStat.MoneySpend)));

        static int Counted(EStat deed) => StatManager.Instance.GetBasic(deed).Value;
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

    [Theory]
    [InlineData(VehicleType.Motorcycle_0, 2)]
    [InlineData(VehicleType.Jeep_0, 1)]
    public void Whoever_lies_on_a_vehicle_is_seen_whole(VehicleType vehicle, int pose)
    {
        using Play play = Menu.Open();
        Game.DataController.GetVehicleData(vehicle).PoseIndex = pose;
        Open(play);
        Choose(play, $"vehicle.{vehicle}");
        play.Wait(1);
        var figures = new List<StickPreview>();
        Scenes.All(figures);
        StickPreview figure = figures.Single(static each => each.ScreenArea.Exists());
        Box stage = figure.ScreenArea!.Rect;
        (float left, float right) = (figure.ScreenArea.Object.ToWorld(stage.Low).X, figure.ScreenArea.Object.ToWorld(stage.High).X);
        Assert.All(figure.PreviewController.physicsController.physicsLimbs, limb =>
        {
            Assert.True(figure.CameraFit!.Camera.ToScreen(limb.col.Bounds.Low).X >= left, limb.limbName);
            Assert.True(figure.CameraFit.Camera.ToScreen(limb.col.Bounds.High).X <= right, limb.limbName);
        });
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
        Press(play, Shop.Counter.BuyButtons[0]);
        play.Tap("Yes", within: 1);
        play.Wait(0.5);
        Assert.Equal(("weapon.Gun_0.Golden", ProductVariantType.Golden, 0), (Shop.GetCurrentProduct()!.ProductId, Look, EconomyManager.Inst.Get(CurrencyType.Gems).Amount));

        string name = Shop.ProductName.Text;
        play.Hold(Key.Escape, 0.05);
        Open(play);
        Assert.Equal(name, Shop.ProductName.Text);
        play.Hold(Key.Left, 0.1);
        Assert.Equal(ProductVariantType.None, Look);
    }

    [Fact]
    public void What_costs_three_ads_is_his_after_the_third()
    {
        using Play play = Menu.Open();
        AdManager.Inst = new Ads();
        Game.Config<ProductPricesRemoteConfig>().Prices[Price600] = new() { Currencies = [new(CurrencyType.Ads, 3)] };
        Open(play);
        Choose(play, Price600);
        foreach (int left in new[] { 3, 2, 1 })
        {
            Assert.Equal(("weapon.Gun_0", $"{left}<sprite name=\"Ads\">"), (Equiped(ProductType.Weapon), Shop.Counter.BuyButtons[0].PriceText.Text));
            Press(play, Shop.Counter.BuyButtons[0]);
        }
        Assert.Equal(Price600, Equiped(ProductType.Weapon));
    }

    [Fact]
    public void A_weapon_that_is_pressed_while_it_closes_stays_where_it_is()
    {
        using Play play = Menu.Open();
        Open(play);
        Choose(play, "weapon.None");
        play.Hold(Key.Escape, 0.05);
        Choose(play, "weapon.Gun_0");
        Assert.Equal("weapon.None", Equiped(ProductType.Weapon));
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

    /// <param name="product">Null for what is on the strip.</param>
    static void Buy(Play play, string? product)
    {
        if (product != null)
            Choose(play, product);
        Press(play, Shop.Counter.BuyButtons[0]);
        play.Tap("Yes", within: 1);
        play.Wait(0.5);
    }

    static void Press(Play play, MButton button)
    {
        play.Tap(button.Root.Object.ToWorld(button.Root.Rect.Center));
        play.Wait(0.5);
    }

    static string? Equiped(ProductType type) => Game.DataController.GetShopData(type)!.SelectedProducts.SingleOrDefault();

    class Ads : AdManager
    {
        public override bool HasAds => true;

        public override Task<AdShowResponse> Show(string adType, string placement) => Task.FromResult(new AdShowResponse(AdShowResponseType.Success));
    }

    /// <summary>Looks in every frame, after any of which the game may be saved and end.</summary>
    class Auditor : Component
    {
        public bool FoundHalfAPurchase { get; private set; }

        protected override void OnLateFrame() => FoundHalfAPurchase |= Money == 0 != (Game.DataController.GetProductData(Price600)!.State == ShopProductState.Unlocked);
    }
}
