namespace Mirevale.Maps.Storage;

/// <summary>Maps go by their name on this device, or by the path of one that is shipped: "MapTemplates/Meadow", "Debug/Dev_Kinds", "src/Server/Files/Maps/Boomtown.json".</summary>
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
            ?? await MapManager.inst.ImportFromBytes(MapTemplates.Bake(name), MapManager.MapStorageLocation.Main);
        return map.Model;
    }
}
