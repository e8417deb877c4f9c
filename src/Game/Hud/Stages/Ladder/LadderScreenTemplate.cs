namespace Mirevale.Hud.Stages.Ladder;

static class LadderScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Ladder")]
    static SceneObject BuildLadderScreen()
    {
        var screen = new StageScreen_Ladder
        {
            ClimbDownButton = StageButtons.CreateHoldButton("down", InputAction.Down),
            ClimbUpButton = StageButtons.CreateHoldButton("up", InputAction.Up),
            JumpDirectionLeftButton = StageButtons.CreateHoldButton("turn-left", InputAction.Left),
            JumpDirectionRightButton = StageButtons.CreateHoldButton("turn-right", InputAction.Right),
            ForcedJumpButton = StageButtons.CreateLargeButton("jump").ActingOnPress(),
            ClimbHint = HudParts.CreateHint("Hint.Climb"),
        };
        return StageScreen_Ladder.Build(screen, StageButtons.CreateAimGroup(
            [screen.ClimbDownButton, screen.ClimbUpButton, screen.ClimbHint],
            [screen.JumpDirectionLeftButton, screen.JumpDirectionRightButton, screen.ForcedJumpButton]));
    }
}
