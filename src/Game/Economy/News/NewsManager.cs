using Mirevale.Menus.News;
using Mirevale.Online.Connection;
using Newtonsoft.Json.Linq;
using EngineLogger = Mirevale.Core.Logging.EngineLogger;

namespace Mirevale.Economy.News;

/// <summary>The news of the server, in the player's language, and which of them he has read.</summary>
public class NewsManager : Component
{
    public static NewsManager Inst;

    readonly EngineLogger _log = new("NewsManager");
    Task _loading = Task.CompletedTask;
    (string Language, int Day) _edition;

    /// <summary>In the order of the server.</summary>
    public IReadOnlyList<NewsEntryDescription> News { get; private set; } = [];

    /// <summary>There are others, or one more is read.</summary>
    public readonly Signal<Action> OnNewsChanged = new();

    static (string Language, int Day) NewestEdition => (Game.Language, GameUtils.GetCurrentDayIndex());

    static List<string> Read => Game.Data.Other.ReadNewsIds;

    /// <summary>Of those that aren't read.</summary>
    [Probe("news.count")]
    static int Count => Inst.GetNotificationNewsCount();

    public void Init() => Inst = this;

    /// <summary>Also if there are some: the host may have written others, and a new server publishes its maps only now.</summary>
    public Task Load()
    {
        if (_loading.IsCompleted && InternetChecker.Inst.IsConnected.Value)
            _loading = Fetch(NewestEdition);
        return _loading;
    }

    public async Task OpenScreen()
    {
        if (_edition != NewestEdition)
            using (OverlayUI.inst.ShowBusy("OverlayText.LoadingNews"))
                await Load();
        if (News.Count == 0)
            MessageScreen.OK(MFormat.Localize("News"), MFormat.Localize(_edition == default ? "NewsAreLoading" : "News.None"));
        else
            ScreenManager.inst.Create(new NewsViewScreenData { Description = News[0] });
    }

    public int GetNotificationNewsCount() => News.Count(IsEntryNew);

    public static bool IsEntryNew(NewsEntryDescription entry) => !Read.Contains(entry.Id);

    public void MarkNewsRead(string id)
    {
        if (Read.Contains(id))
            return;
        Read.Add(id);
        OnNewsChanged.Handlers?.Invoke();
    }

    async Task Fetch((string Language, int Day) edition)
    {
        Result<string> answer = await Game.Backend!.Api.Post<string>("/news", new NewsRequestPayload { language = edition.Language });
        if (!answer.Success)
            return;
        try
        {
            News = Node.Parse<JObject>(answer.Value!).GetList("News").ReadEach(static entry => new NewsEntryDescription(entry));
            _edition = edition;
        }
        catch (Exception e)
        {
            _log.Error($"The news can't be read: {e.Message}");
        }
        OnNewsChanged.Handlers?.Invoke();
    }
}
