using Mirevale.Gameplay.View;
using Mirevale.Gameplay.View.Slowmotion;
using Mirevale.Hud.Tutorial;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Pacing;

namespace Mirevale.Gameplay;

/// <summary>Ways back into the level, and out of it.</summary>
public partial class GameSystem
{
    /// <summary>Real seconds after a return to the checkpoint in which no stage takes the player by itself.</summary>
    const double StageTriggerCooldown = 0.5;

    double _lastRestartRealTime;

    /// <summary>He is back from the dead, which has cost him something.</summary>
    public bool HasRespawned { get; private set; }

    /// <summary>Asked by stages that are entered by a touch.</summary>
    public bool CanTriggerMapStages => Clock.RealNow > _lastRestartRealTime + StageTriggerCooldown;

    public bool CanReturnToCheckpoint => !HasEnded && Lifes.Value > 0;

    /// <summary>Only from between two stages.</summary>
    public bool CanExecuteReturnCheckpoint => levelController.CurrentStage.Value == null;

    /// <summary>Costs a life.</summary>
    public void ReturnToCheckpoint()
    {
        if (!CanReturnToCheckpoint || levelController.IsReturning)
            return;
        Lifes.Value--;
        BringPlayerBack();
        EventManager.instance.TriggerEvent(new TutorialEvent("ReturnToCheckpoint"));
    }

    /// <summary>For levels that take back whoever fell. It costs nothing.</summary>
    [SceneCall]
    public void ForgiveFall()
    {
        if (!HasEnded && !levelController.IsReturning)
            BringPlayerBack();
    }

    /// <summary>The same so many game seconds later, unless he is back by then.</summary>
    [SceneCall]
    public void ForgiveFall(float seconds) => ForgiveFall(After.Seconds(seconds));

    public void ForgiveFall(After delay) => Run(ForgiveFallAfter(delay));

    /// <summary>Brings the dead player back to life at his checkpoint, with the whole time limit but no lives left.</summary>
    public void Respawn()
    {
        if (levelController.IsReturning)
            return;
        _endScreen?.Stop();
        SetState(_gameStartRealtime == null ? GameState.BeforeGameplay : GameState.Gameplay);
        Lifes.Value = 0;
        HasRespawned = true;
        Timer = CurrentLevelInfo.timeLimit;
        BringPlayerBack();
        levelController.Player.controller.Revive();
        CatchUpOnObjectives();
    }

    /// <summary>For who doesn't wait for the question whether he wants to. It counts as lost.</summary>
    public void TryAgain()
    {
        if (!CanTryAgain)
            return;
        _endScreen!.Stop();
        EndGameplay(GameResult.Lose, new() { GameEndScreenIsShown = true });
        RestartLevel();
    }

    public void RestartLevel()
    {
        mapLoadArgs?.SessionTime += (float)CurrentPlaytime;
        Game.ReloadScene().Forget();
    }

    /// <summary>Ends when he has seen what waits for him there.</summary>
    public async Task GotoMenu(Action? callback = null)
    {
        if (IsMinigame && State == GameState.BeforeGameplay)
            Game.Inst.minigameManager.OnMinigameBrokenOff();
        await Game.LoadMenu();
        await After.True(static () => Game.gameMode is { IsRunning: true });
        await Monetization.inst.WelcomeBack();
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

    void BringPlayerBack()
    {
        var restart = new OnInGameRestartEvent(levelController.InitializationStage, levelController.CurrentStage.Value);
        _lastRestartRealTime = Clock.RealNow;
        levelController.ReturnToStartStage().Forget();
        CameraFollow.inst!.StopForCheckpointReturn();
        EventManager.instance.TriggerEvent(restart);
        SlowmotionManager.instance.EndSlowmotion();
    }
}
