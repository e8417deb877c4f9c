using Mirevale.Menus.News;
using Mirevale.Online.Connection;
using Newtonsoft.Json.Linq;
using EngineLogger = Mirevale.Core.Logging.EngineLogger;

namespace Mirevale.Economy.News;

/// <summary>Fetches the news in the player's language and tracks which entries have been read.</summary>
public class NewsManager : Component
{
    public static NewsManager Inst;

    readonly EngineLogger _log = new("NewsManager");
    Task _loading = Task.CompletedTask;
    (string Language, int Day) _loadedEdition;

    /// <summary>The news entries, in the order the server sent them.</summary>
    public IReadOnlyList<NewsEntryDescription> News { get; private set; } = [];

    /// <summary>Raised after fetching the news or marking an entry as read.</summary>
    public readonly Signal<Action> OnNewsChanged = new();

    static (string Language, int Day) CurrentEdition => (Game.Language, GameUtils.GetCurrentDayIndex());

    static List<string> ReadIds => Game.Data.Other.ReadNewsIds;

    /// <summary>The number of unread entries.</summary>
    [Probe("news.count")]
    static int UnreadCount => Inst.GetNotificationNewsCount();

    public void Init() => Inst = this;

    /// <summary>Fetches the news again on each call, because the server may have added entries.</summary>
    public Task Load()
    {
        if (_loading.IsCompleted && InternetChecker.Inst.IsConnected.Value)
            _loading = Fetch(CurrentEdition);
        return _loading;
    }

    public async Task OpenScreen()
    {
        if (_loadedEdition != CurrentEdition)
            using (OverlayUI.inst.ShowBusy("OverlayText.LoadingNews"))
                await Load();
        if (News.Count == 0)
            MessageScreen.OK(MFormat.Localize("News"), MFormat.Localize(_loadedEdition == default ? "NewsAreLoading" : "News.None"));
        else
            ScreenManager.inst.Create(new NewsViewScreenData { Description = News[0] });
    }

    public int GetNotificationNewsCount() => News.Count(IsEntryNew);

    public static bool IsEntryNew(NewsEntryDescription entry) => !ReadIds.Contains(entry.Id);

    public void MarkNewsRead(string id)
    {
        if (ReadIds.Contains(id))
            return;
        ReadIds.Add(id);
        OnNewsChanged.Handlers?.Invoke();
    }

    async Task Fetch((string Language, int Day) edition)
    {
        Result<string> response = await Game.Backend!.Api.Post<string>("/news", new NewsRequestPayload { language = edition.Language });
        if (!response.Success)
            return;
        try
        {
            News = Node.Parse<JObject>(response.Value!).GetList("News").ReadEach(static entry => new NewsEntryDescription(entry));
            _loadedEdition = edition;
        }
        catch (Exception e)
        {
            _log.Error($"The news can't be read: {e.Message}");
        }
        OnNewsChanged.Handlers?.Invoke();
    }
}
