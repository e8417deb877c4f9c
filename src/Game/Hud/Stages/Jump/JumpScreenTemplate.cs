namespace Mirevale.Hud.Stages.Jump;

static class JumpScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Jump")]
    static SceneObject Jump()
    {
        var screen = new StageScreen_Jump
        {
            Root = UiRect.Fill(),
            LeftButton = StageButtons.Held("turn-left", InputAction.Left),
            RightButton = StageButtons.Held("turn-right", InputAction.Right),
            ForcedJumpButton = StageButtons.Large("jump").AtOnce(),
            StartButton = StageButtons.Large("play"),
        };
        return new("StageScreen_Jump")
        {
            UiRect.Fill(), screen,
            new SceneObject("root")
            {
                screen.Root,
                (screen.BeforeStartGroup = Make.Corner(Spot.BottomRight, screen.StartButton)),
                (screen.AfterStartGroup = StageButtons.AimGroup([screen.LeftButton, screen.RightButton], [screen.ForcedJumpButton])),
            },
        };
    }
}
