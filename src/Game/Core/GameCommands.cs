using Mirevale.Core.Modes;

namespace Mirevale.Core;

/// <summary>Lets scripts control the game and read its state.</summary>
static class GameCommands
{
    [Probe("game.scene")]
    static string SceneName => Game.CurrentSceneName;

    [Probe("game.mode")]
    static GameModeType Mode => Game.gameMode is { IsRunning: true } mode ? mode.gameModeType : GameModeType.None;

    [Probe("game.loading")]
    static bool IsLoading => LoadingScreen.Inst.RootGroup.Object.Active;

    [Probe("game.timescale")]
    static float TimeScale => Clock.Scale;

    [Probe("game.objects")]
    internal static int ObjectCount => Scenes.Loaded.Append(Scenes.Persistent).Sum(static scene => Count(scene.Roots));

    [Probe("game.listeners")]
    internal static int ListenerCount => EventManager.instance.ListenerCount;

    [Probe("game.tasks")]
    internal static int PendingTaskCount => Tasks.WaitingCount;

    [Command("game.level")]
    static void LoadLevel(string id) => Game.LoadLevel(id).Forget();

    [Command("game.menu")]
    static void LoadMenu() => Game.LoadMenu().Forget();

    [Command("game.reload")]
    static void Reload() => Game.ReloadScene().Forget();

    /// <summary>Starts over as a new player on the same device.</summary>
    [Command("game.reset")]
    internal static void Reset() => Game.Inst.ResetGameFromSave(Game.CreateNewSave(), removeMaps: true, keepClientAuthState: false).Forget();

    /// <summary>Moves the clock forward, e.g. to test daily rewards.</summary>
    [Command("clock.forward")]
    static void AdvanceClock(float hours) => Clock.DateOffset += TimeSpan.FromHours(hours);

    static int Count(ObjectList objects)
    {
        int count = 0;
        foreach (SceneObject obj in objects)
            count += 1 + Count(obj.Children);
        return count;
    }
}
