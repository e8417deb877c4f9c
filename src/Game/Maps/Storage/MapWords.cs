namespace Mirevale.Maps.Storage;

static class MapWords
{
    /// <summary>A map of this device by its name, or one that is shipped by its path: "MapTemplates/Meadow", "Debug/Dev_Kinds".</summary>
    [Command("maps.play")]
    static async Task Play(string name)
    {
        MapController map = MapManager.inst.MapControllers.Find(map => map.Model.Name == name)
            ?? await MapManager.inst.ImportFromBytes(MapTemplates.Bake(name), MapManager.MapStorageLocation.Main);
        await Game.LoadAndPlayCustomMap(new() { FileId = map.Model.FileId });
    }
}
