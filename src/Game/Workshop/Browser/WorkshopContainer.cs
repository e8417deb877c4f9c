using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Browser;

/// <summary>What stands behind a tab of the workshop. What the server doesn't answer it asks again, until the list is there.</summary>
public abstract class WorkshopContainer : Component
{
    /// <summary>In real seconds. A shorter wait shows nothing but the former list.</summary>
    const double Patience = 0.3, BetweenQuestions = 1;

    public MapGalleryView Gallery;
    public SceneObject LoadingObject;

    bool _didInit, _isOpen;
    int _newestQuestion;
    double _showWaitAt = double.MaxValue, _askAgainAt = double.MaxValue;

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

    /// <summary>Fills the list; again when an answer was missing.</summary>
    protected abstract void OnOpen();

    /// <summary>The answer comes late.</summary>
    protected virtual void ShowWaiting()
    {
        Gallery.Clear();
        LoadingObject.Active = true;
    }

    /// <summary>Only the newest question counts: a slow answer to an earlier one is dropped.</summary>
    /// <param name="draw">Gets null if there is no answer.</param>
    protected async Task Ask<T>(Func<Task<T?>> question, Action<T?> draw) where T : class
    {
        int number = ++_newestQuestion;
        (_showWaitAt, _askAgainAt) = (Clock.RealNow + Patience, double.MaxValue);
        T? answer = null;
        if (InternetChecker.Inst.IsConnected.Value)
        {
            await Client.TryToLogin("", needsFullAccount: false, isUserInitiated: false);   // so that it tells what he has
            answer = Client.IsSignedOut ? null : await question();
        }
        if (!this.Exists() || number != _newestQuestion)
            return;
        _showWaitAt = double.MaxValue;
        LoadingObject.Active = false;
        if (answer == null)
            _askAgainAt = Clock.RealNow + BetweenQuestions;
        draw(answer);
    }

    protected override void OnFrame()
    {
        if (Clock.RealNow >= _showWaitAt)
        {
            _showWaitAt = double.MaxValue;
            ShowWaiting();
        }
        if (Clock.RealNow >= _askAgainAt && InternetChecker.Inst.IsConnected.Value)
            OnOpen();
    }

    /// <summary>Said in place of a list that only the server knows.</summary>
    protected static GroupModel NoAnswer(string title = "") => new(title, MFormat.Localize(Client.IsSignedOut ? "Account.SignInAnew" : "Workshop.NoAnswer"), []);

    /// <summary>All maps that the player has built, bought or downloaded, as the server knows them. Null without an answer.</summary>
    protected static async Task<List<MapDto>?> FindOwned()
    {
        var maps = new List<MapDto>();
        for (int page = 0; ; page++)
        {
            ListMapsResponse? answer = (await Client.ListMaps(new() { RankingPreset = MapRankingType.Owned, Page = page })).Value;
            if (answer is not { Maps: { } found, PageData: { } place })
                return null;
            int known = maps.Count;
            maps = [.. maps.Concat(found).DistinctBy(static map => map.Id)];
            if (maps.Count == known || place.EndIndex >= place.TotalResults - 1)   // a strange server might name no last page
                return maps;
        }
    }
}
