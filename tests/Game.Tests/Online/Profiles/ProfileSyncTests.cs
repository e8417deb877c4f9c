using Microsoft.AspNetCore.Http;
using Mirevale.Data;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Menus.Shop;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Stick.Skins;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Online.Profiles;

public class ProfileSyncTests
{
    const string Update = ApiPaths.ProfileUpdate;

    static Client Client => Network.ApiClient!;

    static ProfileModel? Unsent => Game.Data.Player.UnsentProfile;

    static ShopGroupController Weapons => Game.DataController.GetShopData(ProductType.Weapon)!;

    [Fact]
    public void What_he_puts_on_is_sent_in_one_go_and_again_if_it_did_not_arrive()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Begin();
        Push(play);
        Assert.Null(Unsent);
        string own = Weapons.SelectedProducts[0];
        Equip(own);
        Assert.Null(Unsent);

        Equip("weapon.Crossbow_0");
        Game.DataController.EquipedSkin.Value = new() { Parts = [new() { BodyPart = BodyPartType.Head, Skin = SkinType.Hacker_0 }] };
        Assert.Contains("Crossbow_0", Client.PlayerManager.Current!.Profile!.FavoriteWeapon);
        Weapons.Clear();
        Assert.Contains("Crossbow_0", Unsent!.FavoriteWeapon);

        server.Refuse(Update);
        play.AllowError(Update);
        Client.TryPushProfileToServer();
        Equip("weapon.Bazooka_0");   // while the others are under way
        play.Wait(1);
        Assert.Contains("Bazooka_0", Unsent!.FavoriteWeapon);
        Assert.Contains("Hacker_0", Unsent.FavoriteSkin);

        server.Calls.Clear();
        server.Trouble = static (call, next) => next(call);
        Push(play);
        Assert.Null(Unsent);
        Assert.Single(server.Calls, Update);
        ProfileModel there = play.Result(Client.GetPlayerData(new() { Args = GetPlayerDataArgs.All })).Value!.Player!.Profile!;
        Assert.Contains("Bazooka_0", there.FavoriteWeapon);
        Assert.Contains("Hacker_0", there.FavoriteSkin);
    }

    [Fact]
    public void Another_look_of_the_same_weapon_is_told_when_the_shop_closes()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Begin();
        EconomyManager.Inst.UnlockProduct(Game.DataController.GetProductData("weapon.Gun_0.Golden")!);
        ScreenManager.inst.Create(new ShopScreenData());
        play.Wait(1);
        play.Hold(Key.Right, 0.1);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Contains("Golden", Client.PlayerManager.Current!.Profile!.FavoriteWeapon);
    }

    [Fact]
    public void What_a_guest_puts_on_waits_for_his_account()
    {
        using var server = new TestServer();
        using Play play = Begin();
        Equip("weapon.Crossbow_0");
        Assert.Contains("Crossbow_0", Client.PlayerManager.Current!.Profile!.FavoriteWeapon);
        Push(play);
        Assert.DoesNotContain(Update, server.Calls);
        Assert.Contains("Crossbow_0", Unsent!.FavoriteWeapon);
    }

    /// <param name="there">What the server says now; he has 10 here.</param>
    [Theory]
    [InlineData(150L, 150)]
    [InlineData(10L, 10)]
    [InlineData(null, 10)]
    [InlineData(5_000_000_000, int.MaxValue)]
    public void Coins_are_what_the_server_says(long? there, int expected)
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Begin();
        Assert.Equal(10, Coins);
        var answer = new PlayerModel { Progress = new() { DailyCoinsIndex = 3, DailyCoinsDay = 4 } };
        if (there is { } coins)
            answer.Progress.Set(PlayerStats.Coins, coins);
        server.Trouble = (call, next) => call.Request.Path == $"/{ApiPaths.PlayerGet}" ? call.Response.WriteAsync(JsonUtils.Serializer.Serialize(new PlayerDataResponse { Player = answer })) : next(call);
        play.Wait(Client.SyncCoinsAndProgress(drawCoins: true));
        ProgressModel own = Client.PlayerManager.Current!.Progress!;
        Assert.Equal((expected, 3, 4), (Coins, own.DailyCoinsIndex, own.DailyCoinsDay));

        Client.PlayerManager.SetPlayer(new() { Progress = new() });
        Assert.Equal(0, Coins);
        own.Set(PlayerStats.Coins, 7);
        Assert.Equal(0, Coins);
    }

    static int Coins => EconomyManager.Inst.Get(CurrencyType.Coins).Amount;

    static Play Begin()
    {
        Play play = Play.Start();
        play.Until(static () => Client.IsLoggedIn.Value);
        play.Wait(0.5);
        return play;
    }

    static void Push(Play play)
    {
        Client.TryPushProfileToServer();
        play.Wait(1);
    }

    static void Equip(string weapon)
    {
        Weapons.Clear();
        Weapons.Add([weapon]);
    }
}
