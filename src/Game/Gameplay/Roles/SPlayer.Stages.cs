using Mirevale.Gameplay.Stages;

namespace Mirevale.Gameplay.Roles;

/// <summary>What the stages want him to do.</summary>
public partial class SPlayer
{
    /// <summary>Puts the figure on a stage.</summary>
    public SStageHandler stageHandler;

    public void PerformRunJump(RunJumpArgs args) => controller.PerformRunJump(args);

    public void PerformJump(JumpArgs args) => controller.PerformJump(args);

    /// <summary>Holds the figure still until it is back at its checkpoint.</summary>
    public void OnInGameRestart() => controller.EnableSPhysicsObject(false);
}
