using Mirevale.Gameplay;
using Mirevale.Maps.Storage;

namespace Mirevale.Tests.Maps;

/// <summary>Maps for tests, as a player would have built them.</summary>
static class BuiltMaps
{
    /// <summary>Saves a map with these objects.</summary>
    public static MapController BuildMap(this Play play, string objects)
    {
        MapController map = play.Result(MapManager.inst.CreateNewMap());
        map.Content.Value.SetTag("Objects", NbtJson.Parse($$"""{ "Objects": [{{objects}}] }""").GetList("Objects")!);
        map.Content.SetDirty(true);
        play.Result(map.SaveDirty());
        return map;
    }

    /// <summary>Builds it, and waits until it is played.</summary>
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

    /// <summary>The player is off his first stage.</summary>
    public static void SetOff(this Play play)
    {
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => GameSystem.inst.IsPlaying);
    }
}
