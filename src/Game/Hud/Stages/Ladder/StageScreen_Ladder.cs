using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Ladder;
using static Mirevale.Gameplay.Stages.Ladder.LadderStageController;

namespace Mirevale.Hud.Stages.Ladder;

/// <summary>The controls for climbing ladders and jumping off them.</summary>
public class StageScreen_Ladder : WaitingStageScreen<LadderStageController>
{
    const int MaxClimbsWithHint = 3;   // the hint stops once the player has climbed this many ladders

    public MButton ClimbDownButton;
    public MButton ClimbUpButton;
    public MButton JumpDirectionLeftButton;
    public MButton JumpDirectionRightButton;
    public MButton ForcedJumpButton;

    /// <summary>Tells beginners to climb higher if a jump from here would lead nowhere.</summary>
    public SceneObject ClimbHint;

    public event Action? OnForcedJumpEvent;

    public int ClimbInput { get; private set; }   // −1 is down, 1 is up
    public int JumpDirectionInput { get; private set; }   // −1 is left, 1 is right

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
