namespace Mirevale.Maps.Storage;

/// <summary>Script commands for maps. They take the name of a map on this device, or the path of one that comes with the game, e.g. "MapTemplates/Meadow" or "src/Server/Files/Maps/Boomtown.json".</summary>
static class MapCommands
{
    [Command("maps.play")]
    static async Task Play(string name)
    {
        MapModel map = await Find(name);
        await Game.LoadAndPlayCustomMap(new() { FileId = map.FileId, IsImported = map.Meta.IsImported });
    }

    [Command("maps.edit")]
    static async Task Edit(string name) => await Game.LoadMapEditor(new() { MapId = (await Find(name)).FileId });

    static async Task<MapModel> Find(string name)
    {
        MapController map = MapManager.inst.MapControllers.Find(map => map.Model.Name == name)
            ?? await MapManager.inst.ImportFromBytes(MapTemplates.CreatePackage(name), MapManager.MapStorageLocation.Main);
        return map.Model;
    }
}
