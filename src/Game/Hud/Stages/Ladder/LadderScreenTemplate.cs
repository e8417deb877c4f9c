namespace Mirevale.Hud.Stages.Ladder;

static class LadderScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Ladder")]
    static SceneObject Ladder()
    {
        var screen = new StageScreen_Ladder
        {
            ClimbDownButton = StageButtons.Held("down", InputAction.Down),
            ClimbUpButton = StageButtons.Held("up", InputAction.Up),
            JumpDirectionLeftButton = StageButtons.Held("turn-left", InputAction.Left),
            JumpDirectionRightButton = StageButtons.Held("turn-right", InputAction.Right),
            ForcedJumpButton = StageButtons.Large("jump").AtOnce(),
            ClimbHint = HudParts.Hint("Hint.Climb"),
        };
        return StageScreen_Ladder.Build(screen, StageButtons.AimGroup(
            [screen.ClimbDownButton, screen.ClimbUpButton, screen.ClimbHint],
            [screen.JumpDirectionLeftButton, screen.JumpDirectionRightButton, screen.ForcedJumpButton]));
    }
}
