using Mirevale.DevTools;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;
using Mirevale.Hud;
using Mirevale.Services.Analytics;

namespace Mirevale.Gameplay;

/// <summary>How the level ends.</summary>
public partial class GameSystem
{
    /// <summary>Real seconds after a death in which no key starts again: whoever hits one in his last moment means something else.</summary>
    const double RetryDelay = 0.4;

    /// <summary>In real seconds before the end screen: so long a winner is seen close. What is left before that belongs to whom he has just beaten.</summary>
    const float WinnerCloseupTime = 1.5f;

    /// <summary>Opens the end screen, after the player has seen how the level ended.</summary>
    Routine? _endScreen;
    double _lostRealTime;

    /// <summary>Won or lost. A player who is brought back plays on.</summary>
    public bool HasEnded => State is GameState.AfterGameplay or GameState.Dead;

    /// <summary>The level is lost, and its end screen is still to come.</summary>
    public bool CanTryAgain => State == GameState.Dead && _endScreen is { IsOver: false } && Clock.RealNow >= _lostRealTime + RetryDelay && LevelTypeInfo.CanRestart;

    /// <summary>What he presses next are shots, until he has seen that he is dead.</summary>
    public bool DiedWhileAiming { get; private set; }

    /// <summary>What the player has won is counted, and he sees it.</summary>
    public bool IsEndScreenOpen => State == GameState.AfterGameplay && _endScreen is { IsOver: true };

    [ConsoleAction(0)]
    public static void ForceLose() => Force(GameResult.Lose);

    [ConsoleAction(0)]
    public static void ForceWin() => Force(GameResult.Win);

    public void ForceFinishGame(GameResult result) => EndGameplay(result, new() { UseDelay = false });

    /// <summary>The level is lost, and its player may be brought back. The first end counts: after it, or once he is safe, this does nothing.</summary>
    public void ShowFailureScreen(GameFailure failure, bool useDelay)
    {
        if (HasEnded || levelController.Player.controller.life.isSafe)
            return;
        DiedWhileAiming = levelController.Player.weapons.state == SWeaponControllerState.shoot;
        SetState(GameState.Dead);
        _lostRealTime = Clock.RealNow;
        GameplayUI.inst.Show(false);
        OpenEndScreen(new() { Failure = failure, UseDelay = useDelay });
    }

    /// <summary>The level is over for good. The first end counts, but a dead player who declines to respawn still ends it as lost.</summary>
    public void EndGameplay(GameResult result, GameEndData data)
    {
        bool givesUp = State == GameState.Dead && data.GameEndScreenIsShown;
        if (HasEnded && !givesUp)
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
            Files.Flush();   // whoever sees that he has won keeps it, even if the program ends in this moment
        }
        Game.Analytics.LogEventFromParameters("Level_End", new("LevelName", id), new("time_sec", data.CompleteTime), new("LevelResult", $"{result}"));
        if (!data.GameEndScreenIsShown)
            OpenEndScreen(data);
    }

    /// <summary>Outside levels there is nothing to end.</summary>
    static void Force(GameResult result)
    {
        if (inst.Exists())
            inst.ForceFinishGame(result);
    }

    /// <summary>A figure that dies on a stage leaves it, or a respawn would put it there twice.</summary>
    void OnPlayerDeath(OnPlayerDeathEvent death)
    {
        levelController.CurrentStage.Value?.RemoveStick();
        Game.Analytics.LogEventFromParameters("Die", new StatisticsParam("LevelName", CurrentLevelInfo.Id));
        if (LevelTypeInfo.IsAlwaysWon)
            EndGameplay(GameResult.Win, new());
        else
            ShowFailureScreen(GameFailure.PlayerDied, useDelay: true);
    }

    /// <summary>Reads and builds behind the loading picture what an end first needs: it would halt the moment of the win.</summary>
    public void PreloadEndScreen()
    {
        _ = CurrentLevelInfo.reward;
        _ = CurrentLevelInfo.GoalTimeAdjusted;
        _ = LevelTypeInfo.WinScreenRef.Asset?.Sample;
    }

    /// <summary>Behind it one sees where he won, wherever he slips to.</summary>
    void OpenEndScreen(GameEndData data)
    {
        CameraState view = CameraFollow.inst!.View;
        _endScreen = this.WaitRealtime(() =>
        {
            if (Result == GameResult.Win)
                CameraFollow.inst.SetCameraState(view);
            levelController.MapItemController.CollectWhatIsOnItsWay();
            GameplayUI.inst.ShowGameplayEndScreen(data);
        }, data.UseDelay ? LevelTypeInfo.EndDelay : 0);
    }
}
