using Mirevale.Gameplay.Stages.Climb;
using Mirevale.Gameplay.Stages.Enter;

namespace Mirevale.Gameplay.Stages.Ladder;

static class LadderTemplates
{
    const int Order = -70;   // behind flags and figures
    const float Overhang = 0.15f;   // metres of rail beyond the first and last rungs
    const float ArmLength = 0.42f;   // metres between the ladder and the climber's hip

    [Template("Prefabs/Stages/Ladder")]
    static SceneObject BuildLadderStage()
    {
        var listener = new GrabListener();
        SpriteVisual arrow = StageParts.CreateArrow();
        arrow.Color = Color.White.Faded(0);
        var stage = new LadderStageController
        {
            stageFlag = StageParts.CreateFlag(),
            MysteryBoxSpawnpoint = StageParts.CreateMysteryBoxSpawnpoint(),
            arrow = new("arrow") { arrow.Object },
            jumpAngle = 45,
            RotateJumpDirectionSpeed = 90,
            jumpForceModifier = 0.6f,
            ladderBody = new("body", position: new(0, Overhang)),
            ladderTiledGraphics = new() { Sprite = GetSprite("unit"), Mode = SpriteMode.Tiled, Size = GetSprite("unit").Size / Sprite.UnitsPerMetre, Order = Order },
            ladderStart = new("bottom") { CreateEnd(-1) },
            ladderEnd = new("top") { CreateEnd(1) },
            playerPathStartPoint = new("path start"),
            playerPathEndPoint = new("path end"),
            ladderStartPlayerAnchorOffset = new(-ArmLength, 1.197f),
            ladderEndPlayerAnchorOffset = new(-ArmLength, -1.5f),
            grabCollidersHolder = new("grab", layer: "grabable") { listener },
            grabColliderRadius = 0.35f,
            grabCollidersAreTriggers = true,
            ladderGrabUnit = Assets.Get<Template>("Prefabs/Stages/LadderGrabUnit")!,
        };
        return new("Ladder")
        {
            stage, stage.stageFlag.Object, stage.MysteryBoxSpawnpoint.Object, stage.arrow, stage.ladderBody, stage.ladderStart, stage.ladderEnd, stage.playerPathStartPoint, stage.playerPathEndPoint, stage.grabCollidersHolder,
            new SceneObject("picture") { stage.ladderTiledGraphics },
            new HangClimbLadder { grabTrigger = listener, targetStage = stage },
        };
    }

    [Template("Prefabs/Stages/LadderGrabUnit")]
    static SceneObject BuildGrabUnit() => new("LadderGrabUnit", layer: "grabable") { new LadderGrabUnit(), new Body(), new Collider(Shape.Circle(0.5f)) { IsTrigger = true } };

    static SceneObject CreateEnd(int side) => new("end", position: new(0, side * Overhang), scale: new(1, side)) { new SpriteVisual { Sprite = GetSprite("end"), Order = Order } };

    static Sprite GetSprite(string name) => Assets.Get<Sprite>("Props/ladder#" + name)!;
}
