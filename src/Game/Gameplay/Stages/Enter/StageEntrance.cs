using Mirevale.Gameplay.Roles;

namespace Mirevale.Gameplay.Stages.Enter;

/// <summary>Takes the player's free figure into a stage, a moment after it came there. If the player dies, goes back to his checkpoint, gets on something or enters another stage meanwhile, nothing happens.</summary>
public abstract class StageEntrance : Component
{
    Routine? _wait;

    protected static SController Player => SPlayer.instance.controller;

    /// <summary>The player is about to be taken, here or elsewhere.</summary>
    protected bool IsBusy => _wait is { IsOver: false } || Player.State.Value == SCState.p_to_a;

    /// <summary>Takes the player after so many game seconds.</summary>
    protected void TakePlayerAfter(float seconds) => _wait = this.Wait(TakePlayer, seconds);

    protected void StopWaiting() => _wait?.Stop();

    /// <summary>Puts the player on the stage, unless he died on the way there.</summary>
    protected static void Enter(StageController stage)
    {
        if (Player.condition == SCondition.alive)
            LevelController.instance.InitializeStage(stage);
    }

    protected abstract void PlayTransition(SController figure);

    protected override void OnCreated()
    {
        this.Listen<OnInGameRestartEvent>(_ => StopWaiting());
        this.Listen<OnPlayerDeathEvent>(_ => StopWaiting());
    }

    void TakePlayer()
    {
        if (Player is { State.Value: SCState.physics, IsMountedOnVehicle: false } && LevelController.instance.CurrentStage.Value == null)
            PlayTransition(Player);
    }
}
