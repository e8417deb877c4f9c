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
    static bool IsOn => GameUI.Inst.BeforeStart.PropsModeController.IsEnabled;
    static int Money => EconomyManager.Inst.Get(CurrencyType.Money).Amount;
    static IEnumerable<(int, PropType)> Saved => LevelController.instance.propSystem.GetMapProps().Select(static record => (record.SpawnpointId, record.Type));

    [Fact]
    public void A_prop_is_placed_as_soon_as_it_is_bought_and_kept()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Scene = "Dev_Yard", Data = Files.Data, DeveloperMode = true };
        using (Play play = StagePlay.Start(options))
        {
            EconomyManager.Inst.Set(new(CurrencyType.Money, 450));
            Choose(play, place: 1);
            Tap(play, PropType.Turret);
            play.Tap("OK");
            play.Wait(0.5);
            play.Wheel(-20);
            play.Wait(0.5);
            Tap(play, PropType.Snowman);
            play.Wheel(20);
            play.Wait(0.5);
            Tap(play, PropType.Fan);
            Assert.Empty(Saved);
            play.Wait(0.5);
            play.Hold(Key.Enter, 0.1);
            play.Wait(0.5);
            Assert.Equal(50, Money);
            Assert.Equal([(1, PropType.Fan)], Saved);
            Choose(play, place: 1);
            Assert.True(ButtonOf(PropType.Fan).SelectedRoot.Active);
            Tap(play, PropType.WoodenBox);
            Assert.Equal([(1, PropType.WoodenBox)], Saved);
            Game.DataManager.Save();
        }
        using Play next = StagePlay.Start(options);
        Assert.Equal(PropType.WoodenBox, OnlyProp().Info.Type);
        Assert.Equal(new(8, 0.5f), OnlyProp().Object.Position);
    }

    [Fact]
    public void What_is_new_is_marked_until_he_has_seen_it()
    {
        using Play play = StagePlay.Start("Dev_Yard");
        EconomyManager.Inst.UnlockProduct(Game.DataController.GetProductData("prop.Fan")!);
        Assert.Equal(1, EconomyManager.Inst.NewProductsCount([ProductType.Prop]));
        Choose(play, place: 1);
        Assert.Equal((true, 0), (ButtonOf(PropType.Fan).NewRoot.Active, ButtonOf(PropType.Fan).Object.SiblingIndex));   // further down he wouldn't see it
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Equal(0, EconomyManager.Inst.NewProductsCount([ProductType.Prop]));
    }

    /// <summary>Two ads, each of which he first agrees to.</summary>
    [Fact]
    public void A_prop_can_be_paid_for_in_ads()
    {
        using Play play = StagePlay.Start("Dev_Yard");
        TestAds ads = TestAds.Begin();
        Game.Config<ProductPricesRemoteConfig>().Prices["prop.Chair"] = new() { Currencies = [new(CurrencyType.Ads, 2)] };
        Choose(play, place: 1);
        foreach (int left in new[] { 2, 1 })
        {
            Assert.StartsWith($"{left}<", ButtonOf(PropType.Chair).PriceText.Text);
            Assert.Empty(Saved);
            Tap(play, PropType.Chair);
            play.Wait(0.5);
            play.Hold(Key.Enter, 0.1);
            play.Wait(0.5);
        }
        Assert.Equal((2, (1, PropType.Chair)), (ads.Asked, Assert.Single(Saved)));
    }

    [Fact]
    public void In_a_player_made_map_they_are_kept_with_the_map()
    {
        const string objects = """{ "Type": 6, "Pos": "vec2(0,0)" }, { "Type": 59, "Pos": "vec2(8,1)", "Properties": [{ "Property": "'PropIndex'", "Value": 7000 }] }""";
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data, DeveloperMode = true };
        Guid map;
        using (Play play = Play.Start(options))
        {
            map = play.PlayMap(objects).Model.FileId;
            play.Wait(1);
            Choose(play, place: 7000);
            Tap(play, PropType.WoodenBox);
            Assert.Equal([(7000, PropType.WoodenBox)], Saved);
            Game.DataManager.Save();
        }
        using Play next = Play.Start(options);
        next.PlayMap(map);
        Assert.Equal(new(8, 1.5f), OnlyProp().Object.Position);
    }

    /// <summary>So older versions have copied them.</summary>
    [Fact]
    public void Two_places_with_one_number_keep_what_stands_in_both_and_are_then_places_of_their_own()
    {
        const string index = """ "Properties": [{ "Property": "'PropIndex'", "Value": 7000 }] """;
        using Play play = Play.Start();
        play.PlayMap($$"""{ "Type": 6, "Pos": "vec2(0,0)" }, { "Type": 59, "Pos": "vec2(8,1)", {{index}} }, { "Type": 59, "Pos": "vec2(14,1)", {{index}} }""");
        play.Wait(1);
        LevelController.instance.propSystem.GetMapProps().Add(new() { SpawnpointId = 7000, Type = PropType.WoodenBox });
        Assert.Equal([PropType.WoodenBox, PropType.WoodenBox], Reloaded());
        Choose(play, place: LevelController.instance.propSystem.FindSpawnPointInRadius(new(14, 1), 1)!.Index);
        Tap(play, PropType.Empty);
        Assert.Equal([PropType.WoodenBox, PropType.Empty], Reloaded());

        IEnumerable<PropType> Reloaded()
        {
            RunningLevel.Restart(play);
            play.Wait(1);
            return new[] { 8, 14 }.Select(static x => LevelController.instance.propSystem.FindSpawnPointInRadius(new(x, 1), 1)!.CurrentProp!.Info.Type);
        }
    }

    [Fact]
    public void Keys_leave_the_mode_but_never_start_the_level()
    {
        using Play play = StagePlay.Start("Dev_Yard");
        Choose(play, place: 0);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.True(IsOn);
        foreach (Key key in Enum.GetValues<Key>().Except([Key.Escape, Key.Tab]))
            play.Hold(key, 0.05);
        Assert.Equal((true, GameState.BeforeGameplay), (IsOn, GameSystem.inst.State));
        play.Hold(Key.Escape, 0.1);
        play.Wait(1);
        Assert.Equal((false, false), (IsOn, Clock.IsPaused));
        play.Hold(Key.Space, 0.5);
        play.Wait(0.2);
        Assert.Equal(GameState.Gameplay, GameSystem.inst.State);
    }

    static void Choose(Play play, int place)
    {
        if (!IsOn)
            play.Tap("props");
        play.Wait(2);
        var places = new List<PropSpawnPoint>();
        Scenes.All(places);
        play.Tap(CameraFollow.inst!.cam.ToScreen(places.Find(each => each.Index == place)!.Object.Position));
        play.Wait(0.5);
    }

    static void Tap(Play play, PropType type)
    {
        UiRect button = ButtonOf(type).Button.Root;
        play.Tap(button.Object.ToWorld(button.Rect.Center));
        play.Wait(0.5);
    }

    static PropShopButton ButtonOf(PropType type)
    {
        var buttons = new List<PropShopButton>();
        Scenes.All(buttons);
        return buttons.Find(button => button.NameText.Text == MFormat.Localize($"prop.name.{type}"))!;
    }

    static Prop OnlyProp()
    {
        var props = new List<Prop>();
        Scenes.All(props);
        return Assert.Single(props);
    }
}
