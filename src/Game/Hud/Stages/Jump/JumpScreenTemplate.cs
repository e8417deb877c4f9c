namespace Mirevale.Hud.Stages.Jump;

static class JumpScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Jump")]
    static SceneObject Jump()
    {
        var screen = new StageScreen_Jump
        {
            LeftButton = StageButtons.Held("turn-left", InputAction.Left),
            RightButton = StageButtons.Held("turn-right", InputAction.Right),
            ForcedJumpButton = StageButtons.Large("jump").AtOnce(),
        };
        return StageScreen_Jump.Build(screen, StageButtons.AimGroup([screen.LeftButton, screen.RightButton], [screen.ForcedJumpButton]));
    }
}
