namespace Mirevale.Hud.Stages.Run;

static class RunScreenTemplate
{
    internal const float RingSize = 140;

    [Template("Prefabs/UI/StageScreens/Run")]
    static SceneObject BuildRunScreen()
    {
        SceneObject charge = HudParts.CreateHint("Hint.Charge"), aim = HudParts.CreateHint("Hint.Aim"), jump = HudParts.CreateHint("Hint.Jump");
        var screen = new StageScreen_Run
        {
            Animator = new Animator { Motions = Assets.Get<MotionSet>("UI/Motions/RunScreen") },
            Hints = [charge, aim, jump],
            RunSpeedMinMax = new(0.4f, 1),
            LeftButton = StageButtons.CreateHoldButton("turn-left", InputAction.Left).Tagged("AimLeft"),
            RightButton = StageButtons.CreateHoldButton("turn-right", InputAction.Right).Tagged("AimRight"),
            ForcedJumpButton = StageButtons.CreateLargeButton("jump").ActingOnPress().Tagged("Jump"),
            StartButton = CreateChargeableButton(StageButtons.CreateLargeButton("run").Tagged("Run")),
        };
        SceneObject root = HudParts.CreateControlScreen(screen,
            screen.BeforeStartGroup = UiKit.Corner(Anchor.BottomRight, charge, screen.StartButton),
            screen.AfterStartGroup = StageButtons.CreateAimGroup([UiKit.Row(screen.LeftButton, screen.RightButton).Tagged("Aim"), aim], [jump, screen.ForcedJumpButton]));
        root.Add(screen.Animator);
        return root;
    }

    /// <summary>Surrounds a button with a ring that fills up and grows as the button charges.</summary>
    internal static ChargeableButton CreateChargeableButton(MButton button)
    {
        var charge = new ChargeableButton
        {
            Button = button,
            ValueCurve = new(new CurveKey(0, 0), new CurveKey(1, 1)),
            FillImage = new() { Sprite = Assets.Get<Sprite>("UI/panel#ring"), Shader = Assets.Get<Shader>("FX/RadialFill"), CatchesPointer = false, Enabled = false },
            FillGradient = new((0, Palette.Cream), (0.6f, Palette.Sun), (1, Palette.Tangerine)),
            FillOuterRadiusCurve = new(new CurveKey(0, 0.86f), new CurveKey(1, 1)),
        };
        _ = new SceneObject("charge")
        {
            charge, new LayoutSize(RingSize, RingSize),
            new SceneObject("ring") { UiRect.Fill(), charge.FillImage },
            new SceneObject("center") { UiRect.At(Anchor.Center, new(StageButtons.LargeSize)), new Column(), charge.Button.Object },
        };
        return charge;
    }
}
