using Mirevale.Hud.Stages;

namespace Mirevale.Gameplay.Stages;

/// <summary>Where the level begins, it waits for the player's start. Whoever comes to it later goes on at once.</summary>
public abstract class WaitingStageController<TSelf, TScreen> : StageController<TSelf, TScreen>
    where TSelf : WaitingStageController<TSelf, TScreen>
    where TScreen : WaitingStageScreen<TSelf>
{
    /// <summary>Once the figure is in its place.</summary>
    protected void AwaitStart()
    {
        if (!LevelController.instance.IsFirstStageThisRound)
            Begin();
        else
            Screen?.OnStartEvent += Begin;
    }

    protected abstract void Begin();
}
