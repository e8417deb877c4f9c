namespace Mirevale.Hud.Stages.Jump;

static class JumpScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Jump")]
    static SceneObject BuildJumpScreen()
    {
        var screen = new StageScreen_Jump
        {
            LeftButton = StageButtons.CreateHoldButton("turn-left", InputAction.Left),
            RightButton = StageButtons.CreateHoldButton("turn-right", InputAction.Right),
            ForcedJumpButton = StageButtons.CreateLargeButton("jump").ActingOnPress(),
        };
        return StageScreen_Jump.Build(screen, StageButtons.CreateAimGroup([screen.LeftButton, screen.RightButton], [screen.ForcedJumpButton]));
    }
}
