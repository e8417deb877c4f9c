using Mirevale.Gameplay.Roles;

namespace Mirevale.Gameplay.Stages.Enter;

/// <summary>Moves the player's ragdoll onto a stage after a short delay, unless the player dies, returns to the checkpoint, mounts a vehicle or enters another stage first.</summary>
public abstract class StageEntrance : Component
{
    Routine? _wait;

    protected static SController Player => SPlayer.instance.controller;

    /// <summary>Whether the player is already entering a stage, here or elsewhere.</summary>
    protected bool IsBusy => _wait is { IsOver: false } || Player.State.Value == SCState.p_to_a;

    /// <summary>Moves the player onto the stage after a delay in seconds (game time).</summary>
    protected void MovePlayerAfter(float seconds) => _wait = this.Wait(MovePlayer, seconds);

    protected void StopWaiting() => _wait?.Stop();

    /// <summary>Puts the player on the stage if the figure is still alive.</summary>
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

    void MovePlayer()
    {
        if (Player is { State.Value: SCState.physics, IsMountedOnVehicle: false } && LevelController.instance.CurrentStage.Value == null)
            PlayTransition(Player);
    }
}
