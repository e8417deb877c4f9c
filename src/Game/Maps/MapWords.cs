using Mirevale.Maps.Storage;

namespace Mirevale.Maps;

/// <summary>What scripts can tell player-made maps.</summary>
static class MapWords
{
    /// <summary>One that is on this device, by its name.</summary>
    [Command("maps.play")]
    static void Play(string name)
    {
        MapController map = MapManager.inst.MapControllers.Find(map => map.Model.Name == name) ?? throw new ArgumentException($"There is no map '{name}'.");
        Game.LoadAndPlayCustomMap(new() { FileId = map.Model.FileId, IsImported = map.Model.Meta.IsImported }).Forget();
    }
}
