namespace Mirevale.Hud.Stages.Ladder;

static class LadderScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Ladder")]
    static SceneObject Ladder()
    {
        var screen = new StageScreen_Ladder
        {
            Root = UiRect.Fill(),
            ClimbDownButton = StageButtons.Turn("down"),
            ClimbUpButton = StageButtons.Turn("up"),
            JumpDirectionLeftButton = StageButtons.Turn("turn-left"),
            JumpDirectionRightButton = StageButtons.Turn("turn-right"),
            ForcedJumpButton = StageButtons.Large("jump"),
        };
        return new("StageScreen_Ladder")
        {
            UiRect.Fill(), screen,
            new SceneObject("root")
            {
                screen.Root,
                Make.Corner(Spot.BottomLeft, screen.ClimbDownButton, screen.ClimbUpButton),
                Make.Corner(Spot.BottomRight, screen.JumpDirectionLeftButton, screen.JumpDirectionRightButton, screen.ForcedJumpButton),
            },
        };
    }
}
