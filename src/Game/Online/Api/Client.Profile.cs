using Korvo.Stats;
using Mirevale.Data;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Online.Connection;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;
using Mirevale.Stick.Skins;

namespace Mirevale.Online.Api;

/// <summary>Syncs the player's profile, statistics and coins with the server.</summary>
public partial class Client
{
    static readonly GetPlayerDataArgs ProgressArgs = new() { IncludeProgress = true, IncludeStats = true };

    static ShopGroupController? WeaponShopGroupData => Game.DataController.GetShopData(ProductType.Weapon);
    static ShopGroupController? GadgetShopGroupData => Game.DataController.GetShopData(ProductType.Gadget);

    /// <summary>Whether background updates can be sent to the server.</summary>
    bool CanSync => IsFullAccount && InternetChecker.Inst.IsConnected.Value;

    /// <summary>Starts watching for changes to the player's equipment and language.</summary>
    public void Subscribe()
    {
        Game.DataController.EquipedSkin.OnChanged += OnEquipedSkinChanged;
        WeaponShopGroupData?.OnChanged += OnShopGroupChanged;
        GadgetShopGroupData?.OnChanged += OnShopGroupChanged;
        Game.Localization.OnLanguageChanged.Add(OnLanguageChanged);
    }

    void Unsubscribe()
    {
        Game.DataController.EquipedSkin.OnChanged -= OnEquipedSkinChanged;
        WeaponShopGroupData?.OnChanged -= OnShopGroupChanged;
        GadgetShopGroupData?.OnChanged -= OnShopGroupChanged;
        Game.Localization.OnLanguageChanged.Remove(OnLanguageChanged);
    }

    /// <summary>Updates the equipment in the player's profile. The server receives it with the next update.</summary>
    public void SyncProfileFromDataToLocalAndRemote()
    {
        var equipment = new ProfileModel
        {
            FavoriteWeapon = JsonUtils.Serializer.Serialize(Game.DataController.GetEquipedWeaponStringWithVariant()),
            FavoriteSkin = JsonUtils.Serializer.Serialize(Game.DataController.GetEquipedSkin()),
            FavoriteGadget = Game.DataController.GetEquipedGadget()?.ProductId,
        };
        if (ProfileModel.Combine(PlayerManager.Current!.Profile, equipment) != PlayerManager.Current.Profile)
            RegisterProfileChanges(equipment);
    }

    public void RegisterProfileChanges(ProfileModel changes)
    {
        (PlayerManager.Current!.Profile ??= new()).Apply(changes);
        Game.Data.Player.UnsentProfile = ProfileModel.Combine(Game.Data.Player.UnsentProfile, changes);
    }

    public void TryPushProfileToServer()
    {
        if (CanSync && Game.Data.Player.UnsentProfile is { HasData: true } changes)
            PushProfile(changes).Forget();
    }

    /// <summary>Returns the statistics that are only tracked on this computer. They're sent to the server and shown on the player's own profile.</summary>
    public List<PlayerStatModel> CollectLocalPlayerStats() =>
    [
        new("Wins", LevelManager.Inst.TotalLevelsCompleted),
        new("MoneyEarned", EconomyManager.Inst.Get(CurrencyType.Money).Amount),
        new("AdsWatched", StatManager.Instance.GetBasic(EStat.AdWatch).Value),
        new("Kills", StatManager.Instance.GetBasic(EStat.EnemyKill).Value),
        new(PlayerStats.Playtime, StatManager.Instance.GetBasic(EStat.PlaytimeSeconds).Value),
        new("Stars", LevelManager.Inst.TotalStars),
    ];

    /// <summary>Updates the player's balance after the server has added or removed coins.</summary>
    /// <param name="drawCoins">Whether to animate new coins flying to the coin counter.</param>
    public async Task SyncCoinsAndProgress(bool drawCoins, bool isUserInitiated = true)
    {
        using DisposableAction? busy = ShowBusyIf("WaitingForRewardsFromTheServer", isUserInitiated);
        Response<PlayerDataResponse> response = await GetPlayerData(new() { Args = ProgressArgs }, isUserInitiated);
        if (response.Value?.Player?.Progress is not { } serverProgress)
            return;
        ProgressModel localProgress = PlayerManager.Current!.Progress!;
        (localProgress.DailyCoinsIndex, localProgress.DailyCoinsDay) = (serverProgress.DailyCoinsIndex, serverProgress.DailyCoinsDay);
        if (GetCoins(serverProgress) is not { } coins)
            return;
        int previousCoins = GetCoins(localProgress) ?? 0;
        if (drawCoins && coins != previousCoins)
            UIEffects.inst.SpawnCurrencyParticle(new() { Type = CurrencyType.Coins, ParticlesCount = 10, SpawnPosition = App.Size / 2, StartTotalAmount = previousCoins, EndTotalAmount = coins });
        localProgress.Set(PlayerStats.Coins, coins);
    }

    static int? GetCoins(ProgressModel? progress) => progress?.Stats.Find(static stat => stat.Id == PlayerStats.Coins) is { } coins ? ClampAmount(coins) : null;

    /// <summary>Clamps the number of coins to an int, because the server stores larger numbers.</summary>
    static int ClampAmount(PlayerStatModel coins) => (int)Math.Min(coins.Value, int.MaxValue);

    /// <summary>Sends profile changes to the server. If that fails, the changes are kept and sent later.</summary>
    async Task PushProfile(ProfileModel changes)
    {
        if ((await UpdateProfile(new() { Profile = changes })).ResponseSuccess && Game.Data.Player.UnsentProfile == changes)
            Game.Data.Player.UnsentProfile = null;
    }

    void OnSyncClientTimer()
    {
        _clientSyncTimer.Start();
        if (!CanSync)
            return;
        _log.Info("Sync stats with the server!");
        SendStats();
        TryPushProfileToServer();
    }

    void SendStats() => UpdateStats(new() { Stats = CollectLocalPlayerStats() }).Forget();

    /// <summary>Updates the coin counter when a different player signs in. Coins are stored on the server, not in the save.</summary>
    void OnPlayerChanged(PlayerModel? prev, PlayerModel? next)
    {
        prev?.Progress?.OnStatChanged -= Progress_OnStatChanged;
        EconomyManager.Inst.Set(new(CurrencyType.Coins, GetCoins(next?.Progress) ?? 0));
        next?.Progress?.OnStatChanged += Progress_OnStatChanged;
    }

    static void Progress_OnStatChanged(PlayerStatModel stat)
    {
        if (stat.Id == PlayerStats.Coins)
            EconomyManager.Inst.Set(new(CurrencyType.Coins, ClampAmount(stat)));
    }

    void OnEquipedSkinChanged(SkinData previous, SkinData current) => SyncProfileFromDataToLocalAndRemote();

    /// <summary>Sends the new language to the server. If there's no connection, it's sent with the next login.</summary>
    void OnLanguageChanged()
    {
        if (!IsGuestOrNone)
            PlayerManager.Current!.Lang = Game.Language;
        if (CanSync)
            SendStats();
    }

    void OnShopGroupChanged(ShopGroupController group)
    {
        if (group.SelectedProducts.Count > 0)
            SyncProfileFromDataToLocalAndRemote();
    }
}
