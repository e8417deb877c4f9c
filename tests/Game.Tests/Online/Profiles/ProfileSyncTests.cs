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
    public void Equipment_changes_are_sent_together_and_retried()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Start();
        Push(play);
        Assert.Null(Unsent);
        string current = Weapons.SelectedProducts[0];
        Equip(current);
        Assert.Null(Unsent);

        Equip("weapon.Crossbow_0");
        Game.DataController.EquipedSkin.Value = new() { Parts = [new() { BodyPart = BodyPartType.Head, Skin = SkinType.Hacker_0 }] };
        Assert.Contains("Crossbow_0", Client.PlayerManager.Current!.Profile!.FavoriteWeapon);
        Weapons.Clear();
        Assert.Contains("Crossbow_0", Unsent!.FavoriteWeapon);

        server.FailRequests(Update);
        play.AllowError(Update);
        Client.TryPushProfileToServer();
        Equip("weapon.Bazooka_0");   // while the previous changes are being sent
        play.Wait(1);
        Assert.Contains("Bazooka_0", Unsent!.FavoriteWeapon);
        Assert.Contains("Hacker_0", Unsent.FavoriteSkin);

        server.RequestedPaths.Clear();
        server.Intercept = static (call, next) => next(call);
        Push(play);
        Assert.Null(Unsent);
        Assert.Single(server.RequestedPaths, Update);
        ProfileModel serverValue = play.WaitForResult(Client.GetPlayerData(new() { Args = GetPlayerDataArgs.All })).Value!.Player!.Profile!;
        Assert.Contains("Bazooka_0", serverValue.FavoriteWeapon);
        Assert.Contains("Hacker_0", serverValue.FavoriteSkin);
    }

    [Fact]
    public void Weapon_variants_are_synced_when_the_shop_closes()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Start();
        EconomyManager.Inst.UnlockProduct(Game.DataController.GetProductData("weapon.Gun_0.Golden")!);
        ScreenManager.inst.Create(new ShopScreenData());
        play.Wait(1);
        play.Hold(Key.Right, 0.1);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.Contains("Golden", Client.PlayerManager.Current!.Profile!.FavoriteWeapon);
    }

    [Fact]
    public void Equipment_of_guests_is_not_sent()
    {
        using var server = new TestServer();
        using Play play = Start();
        Equip("weapon.Crossbow_0");
        Assert.Contains("Crossbow_0", Client.PlayerManager.Current!.Profile!.FavoriteWeapon);
        Push(play);
        Assert.DoesNotContain(Update, server.RequestedPaths);
        Assert.Contains("Crossbow_0", Unsent!.FavoriteWeapon);
    }

    /// <param name="serverValue">The number of coins on the server. The game still shows 10.</param>
    [Theory]
    [InlineData(150L, 150)]
    [InlineData(10L, 10)]
    [InlineData(null, 10)]
    [InlineData(5_000_000_000, int.MaxValue)]
    public void Coins_match_the_server(long? serverValue, int expected)
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Start();
        Assert.Equal(10, Coins);
        var serverPlayer = new PlayerModel { Progress = new() { DailyCoinsIndex = 3, DailyCoinsDay = 4 } };
        if (serverValue is { } coins)
            serverPlayer.Progress.Set(PlayerStats.Coins, coins);
        server.Intercept = (call, next) => call.Request.Path == $"/{ApiPaths.PlayerGet}" ? call.Response.WriteAsync(JsonUtils.Serializer.Serialize(new PlayerDataResponse { Player = serverPlayer })) : next(call);
        play.Wait(Client.SyncCoinsAndProgress(drawCoins: true));
        ProgressModel current = Client.PlayerManager.Current!.Progress!;
        Assert.Equal((expected, 3, 4), (Coins, current.DailyCoinsIndex, current.DailyCoinsDay));

        Client.PlayerManager.SetPlayer(new() { Progress = new() });
        Assert.Equal(0, Coins);
        current.Set(PlayerStats.Coins, 7);
        Assert.Equal(0, Coins);
    }

    static int Coins => EconomyManager.Inst.Get(CurrencyType.Coins).Amount;

    static Play Start()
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
