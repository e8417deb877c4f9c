using Mirevale.Gameplay;
using Mirevale.Maps.Storage;

namespace Mirevale.Tests.Maps;

/// <summary>Creates and plays maps in tests.</summary>
static class TestMaps
{
    /// <summary>Creates and saves a map with these objects, written as comma-separated JSON.</summary>
    public static MapController BuildMap(this Play play, string objects)
    {
        MapController map = play.WaitForResult(MapManager.inst.CreateNewMap());
        map.Content.Value.SetTag("Objects", NbtJson.Parse($$"""{ "Objects": [{{objects}}] }""").GetList("Objects")!);
        map.Content.SetDirty(true);
        play.WaitForResult(map.SaveDirty());
        return map;
    }

    /// <summary>Creates a map, starts it and waits until it's running.</summary>
    public static MapController PlayMap(this Play play, string objects)
    {
        MapController map = play.BuildMap(objects);
        play.PlayMap(map.Model.FileId);
        return map;
    }

    public static void PlayMap(this Play play, Guid map)
    {
        Game.LoadAndPlayCustomMap(new() { FileId = map }).Forget();
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
    }

    /// <summary>Presses Space to leave the first stage.</summary>
    public static void LeaveStage(this Play play)
    {
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => GameSystem.inst.IsPlaying);
    }
}
