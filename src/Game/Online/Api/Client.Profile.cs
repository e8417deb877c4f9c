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

/// <summary>What others see of the player, his statistics and his coins: the game and the server tell each other.</summary>
public partial class Client
{
    static readonly GetPlayerDataArgs ProgressOnly = new() { IncludeProgress = true, IncludeStats = true };

    static ShopGroupController? WeaponShopGroupData => Game.DataController.GetShopData(ProductType.Weapon);
    static ShopGroupController? GadgetShopGroupData => Game.DataController.GetShopData(ProductType.Gadget);

    /// <summary>What nobody has asked for waits until the server is there.</summary>
    bool CanSync => IsFullAccount && InternetChecker.Inst.IsConnected.Value;

    /// <summary>Follows what he puts on and takes along, and his language.</summary>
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

    /// <summary>What has changed of it counts at once, and goes to the server with the next turn.</summary>
    public void SyncProfileFromDataToLocalAndRemote()
    {
        var equiped = new ProfileModel
        {
            FavoriteWeapon = JsonUtils.Serializer.Serialize(Game.DataController.GetEquipedWeaponStringWithVariant()),
            FavoriteSkin = JsonUtils.Serializer.Serialize(Game.DataController.GetEquipedSkin()),
            FavoriteGadget = Game.DataController.GetEquipedGadget()?.ProductId,
        };
        if (ProfileModel.Combine(PlayerManager.Current!.Profile, equiped) != PlayerManager.Current.Profile)
            RegisterProfileChanges(equiped);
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

    /// <summary>What the device knows of his play, also for his own eyes.</summary>
    public List<PlayerStatModel> CollectLocalPlayerStats() =>
    [
        new("Wins", LevelManager.Inst.TotalLevelsCompleted),
        new("MoneyEarned", EconomyManager.Inst.Get(CurrencyType.Money).Amount),
        new("AdsWatched", StatManager.Instance.GetBasic(EStat.AdWatch).Value),
        new("Kills", StatManager.Instance.GetBasic(EStat.EnemyKill).Value),
        new(PlayerStats.Playtime, StatManager.Instance.GetBasic(EStat.PlaytimeSeconds).Value),
        new("Stars", LevelManager.Inst.TotalStars),
    ];

    /// <summary>After the server has given or taken coins.</summary>
    /// <param name="drawCoins">Whether the player sees them fly to his purse.</param>
    public async Task SyncCoinsAndProgress(bool drawCoins, bool isUserInitiated = true)
    {
        using DisposableAction? busy = Busy("WaitingForRewardsFromTheServer", isUserInitiated);
        Response<PlayerDataResponse> response = await GetPlayerData(new() { Args = ProgressOnly }, isUserInitiated);
        if (response.Value?.Player?.Progress is not { } serverProgress)
            return;
        ProgressModel localProgress = PlayerManager.Current!.Progress!;
        (localProgress.DailyCoinsIndex, localProgress.DailyCoinsDay) = (serverProgress.DailyCoinsIndex, serverProgress.DailyCoinsDay);
        if (GetCoins(serverProgress) is not { } coins)
            return;
        int before = GetCoins(localProgress) ?? 0;
        if (drawCoins && coins != before)
            UIEffects.inst.SpawnCurrencyParticle(new() { Type = CurrencyType.Coins, ParticlesCount = 10, SpawnPosition = App.Size / 2, StartTotalAmount = before, EndTotalAmount = coins });
        localProgress.Set(PlayerStats.Coins, coins);
    }

    static int? GetCoins(ProgressModel? progress) => progress?.Stats.Find(static stat => stat.Id == PlayerStats.Coins) is { } coins ? ClampAmount(coins) : null;

    /// <summary>The server counts further than a purse here.</summary>
    static int ClampAmount(PlayerStatModel coins) => (int)Math.Min(coins.Value, int.MaxValue);

    /// <summary>If they don't arrive they wait on, under what has changed since.</summary>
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

    /// <summary>The server keeps his coins: the balance here only shows them.</summary>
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

    void OnEquipedSkinChanged(SkinData before, SkinData now) => SyncProfileFromDataToLocalAndRemote();

    /// <summary>The server learns it with his statistics, or at the next login.</summary>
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
