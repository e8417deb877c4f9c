using Mirevale.Economy;
using Mirevale.Economy.Prices;
using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.LevelObjects.Props;
using Mirevale.Menus.Props;
using Mirevale.Tests.Gameplay;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Tests.Maps;
using Mirevale.Tests.Services.Ads;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Menus.Props;

public class PropsModeTests
{
    static bool IsPropsModeOn => GameUI.Inst.BeforeStart.PropsModeController.IsEnabled;
    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;
    static IEnumerable<(int, PropType)> SavedProps => LevelController.instance.propSystem.GetMapProps().Select(static record => (record.SpawnpointId, record.Type));

    [Fact]
    public void Bought_prop_is_placed_immediately_and_saved()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { Scene = "Dev_Yard", DataFolder = Files.Data, DeveloperMode = true };
        using (Play play = StageLevel.Start(options))
        {
            EconomyManager.Inst.Set(new(CurrencyType.Money, 450));
            ChooseSpot(play, spot: 1);
            Tap(play, PropType.Turret);
            play.Tap("OK");
            play.Wait(0.5);
            play.Wheel(-20);
            play.Wait(0.5);
            Tap(play, PropType.Snowman);
            play.Wheel(20);
            play.Wait(0.5);
            Tap(play, PropType.Fan);
            Assert.Empty(SavedProps);
            play.Wait(0.5);
            play.Hold(Key.Enter, 0.1);
            play.Wait(0.5);
            Assert.Equal(50, Money);
            Assert.Equal([(1, PropType.Fan)], SavedProps);
            ChooseSpot(play, spot: 1);
            Assert.True(GetButton(PropType.Fan).SelectedRoot.Active);
            Tap(play, PropType.WoodenBox);
            Assert.Equal([(1, PropType.WoodenBox)], SavedProps);
            Game.DataManager.Save();
        }
        using Play next = StageLevel.Start(options);
        Assert.Equal(PropType.WoodenBox, GetOnlyProp().Info.Type);
        Assert.Equal(new(8, 0.5f), GetOnlyProp().Object.Position);
    }

    [Fact]
    public void New_props_are_marked_until_the_player_has_seen_them()
    {
        using Play play = StageLevel.Start("Dev_Yard");
        EconomyManager.Inst.UnlockProduct(Game.DataController.GetProductData("prop.Fan")!);
        Assert.Equal(1, EconomyManager.Inst.NewProductsCount([ProductType.Prop]));
        ChooseSpot(play, spot: 1);
        Assert.Equal((true, 0), (GetButton(PropType.Fan).NewRoot.Active, GetButton(PropType.Fan).Object.SiblingIndex));   // new props come first, where the player sees them
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Equal(0, EconomyManager.Inst.NewProductsCount([ProductType.Prop]));
    }

    /// <summary>The prop costs two ads, and the player has to agree to each of them.</summary>
    [Fact]
    public void Props_can_be_paid_for_with_ads()
    {
        using Play play = StageLevel.Start("Dev_Yard");
        TestAds ads = TestAds.Install();
        Game.Config<ProductPricesRemoteConfig>().Prices["prop.Chair"] = new() { Currencies = [new(CurrencyType.Ads, 2)] };
        ChooseSpot(play, spot: 1);
        foreach (int remainingAds in new[] { 2, 1 })
        {
            Assert.StartsWith($"{remainingAds}<", GetButton(PropType.Chair).PriceText.Text);
            Assert.Empty(SavedProps);
            Tap(play, PropType.Chair);
            play.Wait(0.5);
            play.Hold(Key.Enter, 0.1);
            play.Wait(0.5);
        }
        Assert.Equal((2, (1, PropType.Chair)), (ads.RequestCount, Assert.Single(SavedProps)));
    }

    [Fact]
    public void Props_in_player_made_maps_are_saved_with_the_map()
    {
        const string objects = """{ "Type": 6, "Pos": "vec2(0,0)" }, { "Type": 59, "Pos": "vec2(8,1)", "Properties": [{ "Property": "'PropIndex'", "Value": 7000 }] }""";
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        Guid map;
        using (Play play = Play.Start(options))
        {
            map = play.PlayMap(objects).Model.FileId;
            play.Wait(1);
            ChooseSpot(play, spot: 7000);
            Tap(play, PropType.WoodenBox);
            Assert.Equal([(7000, PropType.WoodenBox)], SavedProps);
            Game.DataManager.Save();
        }
        using Play next = Play.Start(options);
        next.PlayMap(map);
        Assert.Equal(new(8, 1.5f), GetOnlyProp().Object.Position);
    }

    /// <summary>Older versions gave a copied spot the same index as the original.</summary>
    [Fact]
    public void Spots_with_the_same_index_keep_their_props_and_become_independent()
    {
        const string index = """ "Properties": [{ "Property": "'PropIndex'", "Value": 7000 }] """;
        using Play play = Play.Start();
        play.PlayMap($$"""{ "Type": 6, "Pos": "vec2(0,0)" }, { "Type": 59, "Pos": "vec2(8,1)", {{index}} }, { "Type": 59, "Pos": "vec2(14,1)", {{index}} }""");
        play.Wait(1);
        LevelController.instance.propSystem.GetMapProps().Add(new() { SpawnpointId = 7000, Type = PropType.WoodenBox });
        Assert.Equal([PropType.WoodenBox, PropType.WoodenBox], ReloadProps());
        ChooseSpot(play, spot: LevelController.instance.propSystem.FindSpawnPointInRadius(new(14, 1), 1)!.Index);
        Tap(play, PropType.Empty);
        Assert.Equal([PropType.WoodenBox, PropType.Empty], ReloadProps());

        IEnumerable<PropType> ReloadProps()
        {
            RunningLevel.Restart(play);
            play.Wait(1);
            return new[] { 8, 14 }.Select(static x => LevelController.instance.propSystem.FindSpawnPointInRadius(new(x, 1), 1)!.CurrentProp!.Info.Type);
        }
    }

    [Fact]
    public void Keys_never_start_the_level_while_placing_props()
    {
        using Play play = StageLevel.Start("Dev_Yard");
        ChooseSpot(play, spot: 0);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.True(IsPropsModeOn);
        foreach (Key key in Enum.GetValues<Key>().Except([Key.Escape, Key.Tab]))
            play.Hold(key, 0.05);
        Assert.Equal((true, GameState.BeforeGameplay), (IsPropsModeOn, GameSystem.inst.State));
        play.Hold(Key.Escape, 0.1);
        play.Wait(1);
        Assert.Equal((false, false), (IsPropsModeOn, Clock.IsPaused));
        play.Hold(Key.Space, 0.5);
        play.Wait(0.2);
        Assert.Equal(GameState.Gameplay, GameSystem.inst.State);
    }

    static void ChooseSpot(Play play, int spot)
    {
        if (!IsPropsModeOn)
            play.Tap("props");
        play.Wait(2);
        var spawnPoints = new List<PropSpawnPoint>();
        Scenes.All(spawnPoints);
        play.Tap(CameraFollow.inst!.cam.ToScreen(spawnPoints.Find(spawnPoint => spawnPoint.Index == spot)!.Object.Position));
        play.Wait(0.5);
    }

    static void Tap(Play play, PropType type)
    {
        UiRect button = GetButton(type).Button.Root;
        play.Tap(button.Object.ToWorld(button.Rect.Center));
        play.Wait(0.5);
    }

    static PropShopButton GetButton(PropType type)
    {
        var buttons = new List<PropShopButton>();
        Scenes.All(buttons);
        return buttons.Find(button => button.NameText.Text == MFormat.Localize($"prop.name.{type}"))!;
    }

    static Prop GetOnlyProp()
    {
        var props = new List<Prop>();
        Scenes.All(props);
        return Assert.Single(props);
    }
}
