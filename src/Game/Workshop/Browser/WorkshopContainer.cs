using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Browser;

/// <summary>The contents of a workshop tab. If the server doesn't respond, the tab retries every second.</summary>
public abstract class WorkshopContainer : Component
{
    const double LoadingIndicatorDelay = 0.3, RetryInterval = 1;   // seconds, real time

    public MapGalleryView Gallery;
    public SceneObject LoadingObject;

    bool _didInit, _isOpen;
    int _latestRequestId;
    double _loadingIndicatorTime = double.MaxValue, _retryTime = double.MaxValue;

    public abstract WorkshopGroupType GroupType { get; }

    protected static Client Client => Network.ApiClient!;

    public void Open()
    {
        Object.Active = true;
        if (_isOpen)
            return;
        _isOpen = true;
        if (!_didInit)
            OnInit();
        _didInit = true;
        OnOpen();
    }

    public void Close() => Object.Active = _isOpen = false;

    protected virtual void OnInit()
    {
    }

    /// <summary>Loads the tab's maps. Called again if the server doesn't respond.</summary>
    protected abstract void OnOpen();

    /// <summary>Shows that the maps are loading. Only called if that takes more than a moment.</summary>
    protected virtual void ShowLoading()
    {
        Gallery.Clear();
        LoadingObject.Active = true;
    }

    /// <summary>Loads data from the server and draws it. If called again before the server responds, only the latest response is drawn.</summary>
    /// <param name="draw">Receives null if the server doesn't respond.</param>
    protected async Task Load<T>(Func<Task<T?>> fetch, Action<T?> draw) where T : class
    {
        int requestId = ++_latestRequestId;
        (_loadingIndicatorTime, _retryTime) = (Clock.RealNow + LoadingIndicatorDelay, double.MaxValue);
        T? response = null;
        if (InternetChecker.Inst.IsConnected.Value)
        {
            await Client.TryToLogin("", needsFullAccount: false, isUserInitiated: false);   // log in first, because the response depends on which maps the player owns
            response = Client.IsSignedOut ? null : await fetch();
        }
        if (!this.Exists() || requestId != _latestRequestId)
            return;
        _loadingIndicatorTime = double.MaxValue;
        LoadingObject.Active = false;
        if (response == null)
            _retryTime = Clock.RealNow + RetryInterval;
        draw(response);
    }

    protected override void OnFrame()
    {
        if (Clock.RealNow >= _loadingIndicatorTime)
        {
            _loadingIndicatorTime = double.MaxValue;
            ShowLoading();
        }
        if (Clock.RealNow >= _retryTime && InternetChecker.Inst.IsConnected.Value)
            OnOpen();
    }

    /// <summary>Creates an empty group with a message that explains why the server's maps are missing.</summary>
    protected static GroupModel CreateNoResponseGroup(string title = "") => new(title, MFormat.Localize(Client.IsSignedOut ? "Account.SignInAnew" : "Workshop.NoAnswer"), []);

    /// <summary>Returns all maps the player has published, bought or downloaded according to the server, or null if it doesn't respond.</summary>
    protected static async Task<List<MapDto>?> FetchOwnedMaps()
    {
        var maps = new List<MapDto>();
        for (int page = 0; ; page++)
        {
            ListMapsResponse? response = (await Client.ListMaps(new() { RankingPreset = MapRankingType.Owned, Page = page })).Value;
            if (response is not { Maps: { } newMaps, PageData: { } pageData })
                return null;
            int previousCount = maps.Count;
            maps = [.. maps.Concat(newMaps).DistinctBy(static map => map.Id)];
            if (maps.Count == previousCount || maps.Count >= GameCommon.MaxListLength || pageData.EndIndex >= pageData.TotalResults - 1)   // don't rely on the total, because the server may report a wrong one
                return maps;
        }
    }
}
