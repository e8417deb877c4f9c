using Mirevale.Hud.Stages;
using Mirevale.Hud.Stages.Run;

namespace Mirevale.Gameplay.Stages.Run;

static class RunTemplates
{
    const float JumpZoneStart = 12;   // metres of run-up before the jump zone

    [Template("Prefabs/Stages/Run")]
    static SceneObject BuildRunStage()
    {
        SpriteRadialFill arc = UiKit.RadialFill("Props/aim#arc"), countdown = UiKit.RadialFill("Props/aim#countdown");
        var stage = new RunStageController
        {
            stageFlag = StageParts.CreateFlag(),
            MysteryBoxSpawnpoint = StageParts.CreateMysteryBoxSpawnpoint(),
            playerInitializationPoint = StageParts.CreateStartPoint(),
            startFlag = new("zone begins", position: new(JumpZoneStart, 0)) { new SceneObject("posts") { new SpriteVisual { Sprite = Assets.Get<Sprite>("Props/jump-zone"), Order = -50 } } },
            endFlag = new("zone ends", position: new(JumpZoneStart + 2, 0)),
            ArrowRend = StageParts.CreateArrow(),
            ArcSprite = arc.SpriteRend,
            Arc = arc,
            Countdown = countdown,
            CountdownGradient = new((0, Palette.Sun.Faded(0)), (0.05f, Palette.Sun), (0.5f, Palette.Sun), (1, Palette.Crimson)),
            ArrowLimitErrorColor = Palette.Crimson,
            minJumpAngle = -20,
            maxJumpAngle = 85,
            jumpAngleChangeSensitivity = 60,
            ChargeableStartButton = RunScreenTemplate.CreateChargeableButton(StageButtons.CreateKeylessButton("run")),
        };
        stage.TipRoot = CreateTip(stage.ChargeableStartButton);
        (countdown.SpriteRend.Order, countdown.Object.Active) = (StageParts.AimSortingOrder - 1, false);
        (arc.SpriteRend.Color, arc.SpriteRend.Order) = (Color.White.Faded(0), StageParts.AimSortingOrder - 1);
        stage.ArrowRend.Color = Color.White.Faded(0);
        stage.Arrow = new("arrow") { stage.ArrowRend.Object };
        stage.ArrowRoot = new("aim") { arc.Object, countdown.Object, stage.Arrow };
        return new("Run") { stage, stage.playerInitializationPoint, stage.startFlag, stage.endFlag, stage.stageFlag.Object, stage.MysteryBoxSpawnpoint.Object, stage.ArrowRoot, stage.TipRoot };
    }

    /// <summary>Creates the start tip: a thumb that holds the start button and lets go, in a loop.</summary>
    static SceneObject CreateTip(ChargeableButton button)
    {
        button.FillImage.Enabled = true;
        return new("tip", position: new(0, 3.1f), scale: new(0.0096f))
        {
            new Canvas { Kind = CanvasKind.World, Order = StageParts.AimSortingOrder, Enabled = false },   // enabled once the player is on the stage
            UiRect.At(Anchor.Center, new(200, 170)),
            new UiGroup { BlocksPointer = false },
            new Animator { Motions = Assets.Get<MotionSet>("UI/Motions/RunTip") },
            new SceneObject("button") { UiRect.At(Anchor.Center, new(RunScreenTemplate.RingSize)), new Column(), button.Object },
            new SceneObject("thumb") { UiRect.At(Anchor.Center, new(80), new(37, -52)), new Image { Sprite = Assets.Get<Sprite>("UI/hand") } },
        };
    }
}
