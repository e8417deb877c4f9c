using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Workshop;

/// <summary>What scripts can do in the workshop.</summary>
static class WorkshopCommands
{
    static int _maps;
    static Task _count = Task.CompletedTask;

    /// <summary>How many the server offers, whatever the player sees. Known soon after the first question.</summary>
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

    /// <summary>By a piece of its name.</summary>
    [Command("workshop.open")]
    static async Task Open(string name)
    {
        MapDto map = (await List(name))?.Maps?.FirstOrDefault() ?? throw new ArgumentException($"There is no map '{name}' in the workshop.");
        MapManager.inst.TryOpenOnlineMap(map);
    }

    /// <summary>The map whose page is open. Done when it is on this device.</summary>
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
    static void Forget() => (_maps, _count) = (0, Task.CompletedTask);
}
