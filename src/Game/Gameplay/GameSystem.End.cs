using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.Services.Analytics;

namespace Mirevale.Gameplay;

/// <summary>Handles winning, losing and the end screen.</summary>
public partial class GameSystem
{
    /// <summary>The delay after a loss before key presses can restart the level, in seconds (real time). Earlier key presses were probably still meant for the game.</summary>
    const double RetryDelay = 0.4;

    /// <summary>The time from the close-up of the winner to the end screen, in seconds (real time).</summary>
    const float WinnerCloseupTime = 1.5f;

    Routine? _endScreenRoutine;   // opens the end screen after a delay
    double _lostRealTime;

    /// <summary>Whether the level has been won or lost. Respawning resets this.</summary>
    public bool HasEnded => State is GameState.AfterGameplay or GameState.Dead;

    /// <summary>Whether the player has lost and can restart without waiting for the end screen.</summary>
    public bool CanTryAgain => State == GameState.Dead && _endScreenRoutine is { IsOver: false } && Clock.RealNow >= _lostRealTime + RetryDelay && LevelTypeInfo.CanRestart;

    /// <summary>Whether the player was aiming when the level was lost. If so, the lose screen ignores input at first, because the next key presses are probably late shots.</summary>
    public bool LostWhileAiming { get; private set; }

    /// <summary>Whether the level is over and its end screen has opened. Nothing that happens after that affects the result.</summary>
    public bool IsEndScreenOpen => State == GameState.AfterGameplay && _endScreenRoutine is { IsOver: true };

    [ConsoleAction(0)]
    public static void ForceLose() => ForceResult(GameResult.Lose);

    [ConsoleAction(0)]
    public static void ForceWin() => ForceResult(GameResult.Win);

    public void ForceFinishGame(GameResult result) => EndGameplay(result, new() { UseDelay = false });

    /// <summary>Ends the level as a loss, but allows a respawn. Does nothing if the level is already over or the player is invulnerable.</summary>
    public void ShowFailureScreen(GameFailure failure, bool useDelay)
    {
        if (HasEnded || levelController.Player.controller.life.isInvulnerable)
            return;
        LostWhileAiming = levelController.Player.weapons.state == SWeaponControllerState.shoot;
        SetState(GameState.Dead);
        _lostRealTime = Clock.RealNow;
        GameplayUI.inst.Show(false);
        OpenEndScreen(new() { Failure = failure, UseDelay = useDelay });
    }

    /// <summary>Ends the level for good. Does nothing if the level is already over, unless the player has lost and gives up the chance to respawn.</summary>
    public void EndGameplay(GameResult result, GameEndData data)
    {
        bool isDecliningRespawn = State == GameState.Dead && data.GameEndScreenIsShown;
        if (HasEnded && !isDecliningRespawn)
            return;
        SetState(GameState.AfterGameplay);
        Result = result;
        string id = CurrentLevelInfo.Id;
        data.LevelInfo = CurrentLevelInfo;
        data.Kills = _kills;
        data.CompleteTime = (float)(Clock.RealNow - (_gameStartRealtime ?? _levelEnterTime));
        Game.GameEvents.OnLevelComplete(id, data.CompleteTime, result == GameResult.Win);
        if (result == GameResult.Win)
        {
            RecordWin(data);
            levelController.Player.Celebrate();
            if (data.UseDelay && LevelTypeInfo.EndDelay > WinnerCloseupTime)
                this.WaitRealtime(levelController.Player.ZoomInOnWinner, LevelTypeInfo.EndDelay - WinnerCloseupTime);
            else
                levelController.Player.ZoomInOnWinner();
        }
        Game.DataController.TryUnlockProductsWithRequirements();
        Game.SaveProgress().Forget();
        if (result == GameResult.Win)
        {
            if (IsTutorial)
                CompleteTutorial();
            Files.Flush();   // flush now, so the win is saved even if the game is killed right after this
        }
        Game.Analytics.LogEventFromParameters("Level_End", new("LevelName", id), new("time_sec", data.CompleteTime), new("LevelResult", $"{result}"));
        if (!data.GameEndScreenIsShown)
            OpenEndScreen(data);
    }

    static void ForceResult(GameResult result)
    {
        if (inst.Exists())
            inst.ForceFinishGame(result);
    }

    void OnPlayerDeath(OnPlayerDeathEvent death)
    {
        levelController.CurrentStage.Value?.RemoveStick();   // otherwise, a respawn would add the figure twice
        Game.Analytics.LogEventFromParameters("Die", new StatisticsParam("LevelName", CurrentLevelInfo.Id));
        if (LevelTypeInfo.IsAlwaysWon)
            EndGameplay(GameResult.Win, new());
        else
            ShowFailureScreen(GameFailure.PlayerDied, useDelay: true);
    }

    /// <summary>Loads what the end screen needs while the loading screen is still up, so the game doesn't stutter when the player wins.</summary>
    public void PreloadEndScreen()
    {
        _ = CurrentLevelInfo.reward;
        _ = CurrentLevelInfo.GoalTimeAdjusted;
        _ = LevelTypeInfo.WinScreenRef.Asset?.Sample;
    }

    /// <summary>Opens the end screen, either immediately or after the level's delay. After a win, the camera also goes back to where it was at the moment of victory.</summary>
    void OpenEndScreen(GameEndData data)
    {
        CameraState view = CameraFollow.inst!.View;
        _endScreenRoutine = this.WaitRealtime(() =>
        {
            if (Result == GameResult.Win)
                CameraFollow.inst.SetCameraState(view);
            levelController.MapItemController.CollectFlyingItems();
            GameplayUI.inst.ShowGameplayEndScreen(data);
        }, data.UseDelay ? LevelTypeInfo.EndDelay : 0);
    }
}
