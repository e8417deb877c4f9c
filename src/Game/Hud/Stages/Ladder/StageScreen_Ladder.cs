using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Ladder;
using static Mirevale.Gameplay.Stages.Ladder.LadderStageController;

namespace Mirevale.Hud.Stages.Ladder;

/// <summary>Climbing, aiming and jumping off.</summary>
public class StageScreen_Ladder : WaitingStageScreen<LadderStageController>
{
    /// <summary>Who has climbed so often needs no hint any more.</summary>
    const int MaxClimbsWithHint = 3;

    public MButton ClimbDownButton;
    public MButton ClimbUpButton;
    public MButton JumpDirectionLeftButton;
    public MButton JumpDirectionRightButton;
    public MButton ForcedJumpButton;

    /// <summary>Seen by whoever hasn't climbed often yet, where a jump leads nowhere.</summary>
    public SceneObject ClimbHint;

    public event Action? OnForcedJumpEvent;

    /// <summary>−1 is down, 1 up.</summary>
    public int ClimbInput { get; private set; }

    /// <summary>−1 is left, 1 right.</summary>
    public int JumpDirectionInput { get; private set; }

    bool IsTooLowToJump => Stage.climbProgress == LadderClimbProgress.start || Stage.climbProgress == LadderClimbProgress.middle && Reachability.IsBelowAllFlags;

    public override void Init()
    {
        base.Init();
        ForcedJumpButton.OnClickEvent += Jump;
    }

    public override void Tick()
    {
        ClimbInput = GetDirection(IsHeld(ClimbDownButton, InputAction.Down), IsHeld(ClimbUpButton, InputAction.Up));
        JumpDirectionInput = GetDirection(JumpDirectionLeftButton, JumpDirectionRightButton);
        ClimbHint.Active = IsTooLowToJump && Game.Data.Other.LaddersClimbed < MaxClimbsWithHint;
    }

    public override void Dispose() => ClimbInput = 0;

    void Jump()
    {
        if (!IsTooLowToJump)
            Game.Data.Other.LaddersClimbed++;
        OnForcedJumpEvent?.Invoke();
    }
}
