namespace Mirevale.Gameplay.Stages.Jump;

static class JumpTemplates
{
    [Template("Prefabs/Stages/Jump")]
    static SceneObject BuildJumpStage()
    {
        var stage = new JumpStageController
        {
            stageFlag = StageParts.CreateFlag(),
            MysteryBoxSpawnpoint = StageParts.CreateMysteryBoxSpawnpoint(),
            playerInitializationPoint = StageParts.CreateStartPoint(),
            arrowSpriteRend = StageParts.CreateArrow(),
            jumpForceModifier = 1,
        };
        stage.arrow = new("arrow", active: false) { stage.arrowSpriteRend.Object };
        return new("Jump") { stage, stage.playerInitializationPoint, stage.stageFlag.Object, stage.MysteryBoxSpawnpoint.Object, stage.arrow };
    }
}
