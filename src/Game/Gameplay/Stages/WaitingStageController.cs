using Mirevale.Hud.Stages;

namespace Mirevale.Gameplay.Stages;

/// <summary>A stage that waits for the player to press start if the level begins there, and otherwise starts immediately.</summary>
public abstract class WaitingStageController<TSelf, TScreen> : StageController<TSelf, TScreen>
    where TSelf : WaitingStageController<TSelf, TScreen>
    where TScreen : WaitingStageScreen<TSelf>
{
    /// <summary>Waits for the player to press start, or starts immediately if the level didn't begin here. Call this once the figure is in place.</summary>
    protected void AwaitStart()
    {
        if (!LevelController.instance.IsFirstStageThisRound)
            Begin();
        else
            Screen?.OnStartEvent += Begin;
    }

    protected abstract void Begin();
}
