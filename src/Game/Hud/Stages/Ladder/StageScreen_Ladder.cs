using Mirevale.Gameplay.Stages.Ladder;

namespace Mirevale.Hud.Stages.Ladder;

/// <summary>Climbing, aiming and jumping off.</summary>
public class StageScreen_Ladder : WaitingStageScreen<LadderStageController>
{
    public MButton ClimbDownButton;
    public MButton ClimbUpButton;
    public MButton JumpDirectionLeftButton;
    public MButton JumpDirectionRightButton;
    public MButton ForcedJumpButton;

    public event Action? OnForcedJumpEvent;

    /// <summary>−1 is down, 1 up.</summary>
    public int ClimbInput { get; private set; }

    /// <summary>−1 is left, 1 right.</summary>
    public int JumpDirectionInput { get; private set; }

    public override void Init()
    {
        base.Init();
        ForcedJumpButton.OnClickEvent += () => OnForcedJumpEvent?.Invoke();
    }

    public override void Tick()
    {
        ClimbInput = GetDirection(IsHeld(ClimbDownButton, InputAction.Down), IsHeld(ClimbUpButton, InputAction.Up));
        JumpDirectionInput = GetDirection(JumpDirectionLeftButton, JumpDirectionRightButton);
    }

    public override void Dispose() => ClimbInput = 0;
}
