using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Workshop;

/// <summary>Script commands for the workshop.</summary>
static class WorkshopCommands
{
    static int _mapCount;
    static Task _countTask = Task.CompletedTask;

    /// <summary>The number of maps in the workshop. Reading it only starts a request, so the number is updated a moment later.</summary>
    [Probe("workshop.maps")]
    static int MapCount
    {
        get
        {
            if (_countTask.IsCompleted)
                _countTask = CountMaps();
            return _mapCount;
        }
    }

    /// <summary>Opens the first map whose name contains the given text.</summary>
    [Command("workshop.open")]
    static async Task Open(string name)
    {
        MapDto map = (await SearchMaps(name))?.Maps?.FirstOrDefault() ?? throw new ArgumentException($"There is no map '{name}' in the workshop.");
        MapManager.inst.TryOpenOnlineMap(map);
    }

    /// <summary>Downloads the map whose page is open.</summary>
    [Command("workshop.download")]
    static Task Download() => Scenes.First<PublishedMapScreen>()!.Download();

    static async Task CountMaps()
    {
        _mapCount = (await SearchMaps(""))?.PageData?.TotalResults ?? 0;
        await After.RealSeconds(0.5);
    }

    static async Task<ListMapsResponse?> SearchMaps(string name) =>
        (await Network.ApiClient!.ListMaps(new() { RankingPreset = MapRankingType.Search, SearchArgs = new() { SearchString = name, SearchPeriod = SearchPeriod.All } })).Value;

    [AtStart]
    static void Reset() => (_mapCount, _countTask) = (0, Task.CompletedTask);
}
