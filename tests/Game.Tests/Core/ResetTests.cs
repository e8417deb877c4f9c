using Mirevale.Core.Storage;
using Mirevale.Data.Saving;

namespace Mirevale.Tests.Core;

public class ResetTests
{
    [Fact]
    public void A_reset_starts_the_game_anew_with_the_given_progress()
    {
        using var log = new EngineLines();
        using Play play = Play.Start();
        (Game root, string device) = (Game.Inst, DeviceGuid.GetGuid());
        string levelId = Game.contentManager.LevelInfos[0].InternalID;
        Prefs.Set(Game.TutorialCompletedKey, 1);
        Prefs.Set("anything", "else");
        Game.TempData.MapManager.OnlineMaps.Add(new());
        Game.LoadLevel("Level01").Forget();

        Game.Inst.ResetGameFromSave(new() { Stats = { ActivePlaytimeSeconds = 100 } }, removeMaps: true, keepClientAuthState: false).Forget();
        play.Until(() => Game.Inst != root && Game.IsInitialized);
        Assert.True(Game.IsMenu);
        Assert.Equal(["Empty", "Menu"], Scenes.Loaded.Select(scene => scene.Name));
        Assert.InRange(Game.Data.Stats.ActivePlaytimeSeconds, 100, 101);
        Assert.Empty(Game.TempData.MapManager.OnlineMaps);
        Assert.Equal(levelId, Game.contentManager.LevelInfos[0].InternalID);
        Assert.Single(log.Infos, line => line.EndsWith("not built: StoreManager"));
        Assert.Equal((1, device, ""), (Prefs.Int(Game.TutorialCompletedKey), DeviceGuid.GetGuid(), Prefs.Text("anything")));
    }
}
