using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Workshop;

/// <summary>Script commands for the workshop.</summary>
static class WorkshopCommands
{
    static int _maps;
    static Task _count = Task.CompletedTask;

    /// <summary>The number of maps in the workshop. Reading it only starts a request, so the number is updated a moment later.</summary>
    [Probe("workshop.maps")]
    static int Maps
    {
        get
        {
            if (_count.IsCompleted)
                _count = Count();
            return _maps;
        }
    }

    /// <summary>Opens the first map whose name contains the given text.</summary>
    [Command("workshop.open")]
    static async Task Open(string name)
    {
        MapDto map = (await List(name))?.Maps?.FirstOrDefault() ?? throw new ArgumentException($"There is no map '{name}' in the workshop.");
        MapManager.inst.TryOpenOnlineMap(map);
    }

    /// <summary>Downloads the map whose page is open.</summary>
    [Command("workshop.download")]
    static Task Download() => Scenes.First<PublishedMapScreen>()!.Download();

    static async Task Count()
    {
        _maps = (await List(""))?.PageData?.TotalResults ?? 0;
        await After.RealSeconds(0.5);
    }

    static async Task<ListMapsResponse?> List(string name) =>
        (await Network.ApiClient!.ListMaps(new() { RankingPreset = MapRankingType.Search, SearchArgs = new() { SearchString = name, SearchPeriod = SearchPeriod.All } })).Value;

    [AtStart]
    static void Reset() => (_maps, _count) = (0, Task.CompletedTask);
}
