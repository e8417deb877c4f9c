using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Hud.Tutorial;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Pacing;

namespace Mirevale.Gameplay;

/// <summary>Handles restarting, respawning and leaving the level.</summary>
public partial class GameSystem
{
    /// <summary>The delay after a return to the checkpoint before the player can enter stages by touching them, in seconds (real time).</summary>
    const double StageTriggerCooldown = 0.5;

    double _lastRestartRealTime;
    public bool HasRespawned { get; private set; }

    /// <summary>Whether the player can currently enter stages by touching them.</summary>
    public bool CanTriggerMapStages => Clock.RealNow > _lastRestartRealTime + StageTriggerCooldown;

    public bool CanReturnToCheckpoint => !HasEnded && Lifes.Value > 0;

    /// <summary>Whether the player is between stages, and can therefore be returned to the checkpoint.</summary>
    public bool CanExecuteReturnCheckpoint => levelController.CurrentStage.Value == null;

    /// <summary>Returns the player to the last checkpoint at the cost of a life.</summary>
    public void ReturnToCheckpoint()
    {
        if (!CanReturnToCheckpoint || levelController.IsReturning)
            return;
        Lifes.Value--;
        MovePlayerToCheckpoint();
        EventManager.instance.TriggerEvent(new TutorialEvent("ReturnToCheckpoint"));
    }

    /// <summary>Returns the player to the last checkpoint for free. Used in levels that forgive falls.</summary>
    [SceneCall]
    public void ForgiveFall()
    {
        if (!HasEnded && !levelController.IsReturning)
            MovePlayerToCheckpoint();
    }

    /// <summary>Returns the player to the last checkpoint for free after a delay in seconds (game time), unless the player is already back by then.</summary>
    [SceneCall]
    public void ForgiveFall(float seconds) => ForgiveFall(After.Seconds(seconds));

    public void ForgiveFall(After delay) => Run(ForgiveFallAfter(delay));

    /// <summary>Revives the player at the last checkpoint, with the full time limit but no lives left.</summary>
    public void Respawn()
    {
        if (levelController.IsReturning)
            return;
        _endScreenRoutine?.Stop();
        SetState(_gameStartRealtime == null ? GameState.BeforeGameplay : GameState.Gameplay);
        Lifes.Value = 0;
        HasRespawned = true;
        Timer = CurrentLevelInfo.timeLimit;
        MovePlayerToCheckpoint();
        levelController.Player.controller.Revive();
        CatchUpOnObjectives();
    }

    /// <summary>Restarts a lost level without waiting for the end screen. The run still counts as a loss.</summary>
    public void TryAgain()
    {
        if (!CanTryAgain)
            return;
        _endScreenRoutine!.Stop();
        EndGameplay(GameResult.Lose, new() { GameEndScreenIsShown = true });
        RestartLevel();
    }

    public void RestartLevel()
    {
        mapLoadArgs?.SessionTime += (float)CurrentPlaytime;
        Game.ReloadScene().Forget();
    }

    /// <summary>Loads the menu, then shows the daily reward and any new lootboxes. Completes once the player has closed them.</summary>
    public async Task GotoMenu(Action? callback = null)
    {
        if (IsMinigame && State == GameState.BeforeGameplay)
            Game.Inst.minigameManager.OnMinigameAborted();
        await Game.LoadMenu();
        await After.True(static () => Game.gameMode is { IsRunning: true });
        await Monetization.inst.ShowDailyAfterLevel();
        await LootboxManager.inst.OpenGivenLootboxes();
        callback?.Invoke();
    }

    IEnumerator<After> ForgiveFallAfter(After delay)
    {
        double lastReturn = levelController.inGameRestartTime;
        yield return delay;
        if (levelController.inGameRestartTime == lastReturn && levelController.CurrentStage.Value != levelController.CheckpointStage.Value)
            ForgiveFall();
    }

    void MovePlayerToCheckpoint()
    {
        var restart = new OnInGameRestartEvent(levelController.InitializationStage, levelController.CurrentStage.Value);
        _lastRestartRealTime = Clock.RealNow;
        levelController.ReturnToStartStage().Forget();
        CameraFollow.inst!.StopForCheckpointReturn();
        EventManager.instance.TriggerEvent(restart);
        SlowmotionManager.instance.EndSlowmotion();
    }
}
