using Mirevale.Data;
using Mirevale.Economy.Store.Sections;
using Mirevale.Online.Connection;

namespace Mirevale.Economy.Store;

/// <summary>Builds the sections of the store, and asks the server for the daily steps of coins until it has them.</summary>
public class StoreManager : Component
{
    /// <summary>In real seconds, between two requests.</summary>
    const double FetchInterval = 5;

    public static StoreManager inst;

    readonly EngineLogger _log = new("StoreManager");
    readonly List<StoreSectionController> _sections = [];
    double _timer;

    public IReadOnlyList<StoreSectionController> Sections => _sections;

    public MReactiveProperty<StoreConfigState> ConfigState { get; } = new(StoreConfigState.None);

    /// <summary>What the server says of it; empty until then.</summary>
    public StoreConfig StoreConfig { get; private set; } = new();

    public bool CanOpenNow => ConfigState.Value == StoreConfigState.Ready;

    /// <summary>The player hasn't looked into it yet.</summary>
    public static bool HasNotification => !Game.Data.Gameplay.MenuClick_Store;

    /// <summary>He has now, or there may be other sections.</summary>
    public Signal<Action> OnChanged { get; } = new();

    static List<StoreSectionData> Saved => Game.Data.Store.Sections;

    /// <summary>A section that can't be built is missing, and no other one.</summary>
    public void Init()
    {
        inst = this;
        Game.RemoteConfigs.OnConfigsChanged += () => OnChanged.Handlers?.Invoke();
        foreach (StoreSectionDescription description in Game.Config<StoreRemoteConfig>().Sections)
        {
            _log.Info($"section {description.SectionId}");
            try
            {
                StoreSectionController section = Build(description);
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
        if (Clock.RealNow <= _timer || !InternetChecker.Inst.IsConnected.Value)
            return;
        _timer = Clock.RealNow + FetchInterval;
        TryFetchStoreConfig().Forget();
    }

    public async Task TryFetchStoreConfig()
    {
        if (ConfigState.Value != StoreConfigState.None)
            return;
        ConfigState.Value = StoreConfigState.Fetching;
        Result<StoreConfig> answer = await Game.Backend!.GetConfig<StoreConfig>("store");
        if (answer.Value?.DailyCoins?.Steps is not { Length: > 0 } steps || steps.Contains(null))
        {
            _log.Error("StoreConfig failed to fetch");
            ConfigState.Value = StoreConfigState.None;
            return;
        }
        StoreConfig = answer.Value;
        ConfigState.Value = StoreConfigState.Ready;
        _log.Info($"StoreConfig FETCHED! {JsonUtils.Serializer.Serialize(StoreConfig)}");
    }

    /// <summary>Tells the player himself if it is not. One with nothing in it stays closed.</summary>
    public Task<bool> ReadyToOpen()
    {
        if (!_sections.Exists(static section => section.ShouldDraw))
            return Task.FromResult(false);
        if (CanOpenNow)
            return Task.FromResult(true);
        var closed = new TaskCompletionSource<bool>();
        MessageScreen.OK(MFormat.Localize("title.store"), MFormat.Localize("message.StoreIsLoading"), () => closed.SetResult(CanOpenNow));
        return closed.Task;
    }

    /// <summary>Whether anything of this kind is there.</summary>
    public bool Offers(StoreSectionType kind) => _sections.Exists(section => section.BaseDescription.Type == kind && section.ShouldDraw);

    public void SetSeen()
    {
        Game.Data.Gameplay.MenuClick_Store = true;
        OnChanged.Handlers?.Invoke();
    }

    public T? GetSectionController<T>() where T : StoreSectionController => _sections.OfType<T>().FirstOrDefault();

    static StoreSectionController Build(StoreSectionDescription description) => description switch
    {
        StoreSectionDescription_WatchAds present => new StoreSectionController_WatchAds(DataOf<StoreSectionData_WatchAds>(present), present),
        StoreSectionDescription_EarnCoins coins => new StoreSectionController_EarnCoins(DataOf<StoreSectionData_EarnCoins>(coins), coins),
        _ => throw new NotSupportedException($"Nothing shows a {description.Type}."),
    };

    static T DataOf<T>(StoreSectionDescription description) where T : StoreSectionData, new()
    {
        if (Saved.Find(saved => saved.SectionId == description.SectionId) is { } known)
            return (T)known;
        var data = new T { SectionId = description.SectionId };
        Saved.Add(data);
        return data;
    }
}
