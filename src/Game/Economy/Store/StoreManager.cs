using Mirevale.Data;
using Mirevale.Economy.Store.Sections;
using Mirevale.Online.Connection;

namespace Mirevale.Economy.Store;

/// <summary>Creates the store's sections and fetches the daily coin rewards from the server.</summary>
public class StoreManager : Component
{
    const double FetchInterval = 5;   // seconds, real time

    public static StoreManager inst;

    readonly EngineLogger _log = new("StoreManager");
    readonly List<StoreSectionController> _sections = [];
    double _timer;   // real time of the next fetch

    public IReadOnlyList<StoreSectionController> Sections => _sections;

    public MReactiveProperty<StoreConfigState> ConfigState { get; } = new(StoreConfigState.None);

    /// <summary>The server's configuration of the store. Empty until it has been fetched.</summary>
    public StoreConfig StoreConfig { get; private set; } = new();

    public bool CanOpenNow => ConfigState.Value == StoreConfigState.Ready;

    /// <summary>Whether to show a badge because the player hasn't visited the store yet.</summary>
    public static bool HasNotification => !Game.Data.Gameplay.MenuClick_Store;

    /// <summary>Raised when the player visits the store and when the remote configuration changes.</summary>
    public Signal<Action> OnChanged { get; } = new();

    static List<StoreSectionData> SavedSections => Game.Data.Store.Sections;

    /// <summary>Creates all sections. If one fails, the others still work.</summary>
    public void Init()
    {
        inst = this;
        Game.RemoteConfigs.OnConfigsChanged += () => OnChanged.Handlers?.Invoke();
        foreach (StoreSectionDescription description in Game.Config<StoreRemoteConfig>().Sections)
        {
            _log.Info($"section {description.SectionId}");
            try
            {
                StoreSectionController section = CreateSection(description);
                section.Init();
                _sections.Add(section);
            }
            catch (Exception e)
            {
                _log.Error($"Failed to create section controller with id '{description.SectionId}'! Exception:\n{e}");
            }
        }
    }

    public void Tick()
    {
        if (Clock.Uptime <= _timer || !InternetChecker.Inst.IsConnected.Value)
            return;
        _timer = Clock.Uptime + FetchInterval;
        TryFetchStoreConfig().Forget();
    }

    public async Task TryFetchStoreConfig()
    {
        if (ConfigState.Value != StoreConfigState.None)
            return;
        ConfigState.Value = StoreConfigState.Fetching;
        Result<StoreConfig> response = await Game.Backend!.GetConfig<StoreConfig>("store");
        if (response.Value?.DailyCoins?.Steps is not { Length: > 0 } steps || steps.Contains(null))
        {
            _log.Error("StoreConfig failed to fetch");
            ConfigState.Value = StoreConfigState.None;
            return;
        }
        StoreConfig = response.Value;
        ConfigState.Value = StoreConfigState.Ready;
        _log.Info($"StoreConfig FETCHED! {JsonUtils.Serializer.Serialize(StoreConfig)}");
    }

    /// <summary>Returns whether the store can open. If it's still loading, shows a message and checks again once the player has closed the message.</summary>
    public Task<bool> ReadyToOpen()
    {
        if (!_sections.Exists(static section => section.ShouldDraw))
            return Task.FromResult(false);
        if (CanOpenNow)
            return Task.FromResult(true);
        var dialogClosed = new TaskCompletionSource<bool>();
        MessageScreen.OK(MFormat.Localize("title.store"), MFormat.Localize("message.StoreIsLoading"), () => dialogClosed.SetResult(CanOpenNow));
        return dialogClosed.Task;
    }

    public bool Offers(StoreSectionType type) => _sections.Exists(section => section.BaseDescription.Type == type && section.ShouldDraw);

    public void MarkSeen()
    {
        Game.Data.Gameplay.MenuClick_Store = true;
        OnChanged.Handlers?.Invoke();
    }

    public T? GetSectionController<T>() where T : StoreSectionController => _sections.OfType<T>().FirstOrDefault();

    static StoreSectionController CreateSection(StoreSectionDescription description) => description switch
    {
        StoreSectionDescription_WatchAds watchAds => new StoreSectionController_WatchAds(GetData<StoreSectionData_WatchAds>(watchAds), watchAds),
        StoreSectionDescription_EarnCoins earnCoins => new StoreSectionController_EarnCoins(GetData<StoreSectionData_EarnCoins>(earnCoins), earnCoins),
        _ => throw new NotSupportedException($"There is no controller for sections of type {description.Type}."),
    };

    static T GetData<T>(StoreSectionDescription description) where T : StoreSectionData, new()
    {
        if (SavedSections.Find(saved => saved.SectionId == description.SectionId) is { } existing)
            return (T)existing;
        var data = new T { SectionId = description.SectionId };
        SavedSections.Add(data);
        return data;
    }
}
