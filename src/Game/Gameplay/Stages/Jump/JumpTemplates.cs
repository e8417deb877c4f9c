namespace Mirevale.Gameplay.Stages.Jump;

static class JumpTemplates
{
    [Template("Prefabs/Stages/Jump")]
    static SceneObject Jump()
    {
        var stage = new JumpStageController
        {
            stageFlag = StageParts.Flag(),
            MysteryBoxSpawnpoint = StageParts.MysteryBoxSpawnpoint(),
            playerInitializationPoint = StageParts.Start(),
            arrowSpriteRend = StageParts.Arrow(),
            jumpForceModifier = 1,
        };
        stage.arrow = new("arrow", active: false) { stage.arrowSpriteRend.Object };
        return new("Jump") { stage, stage.playerInitializationPoint, stage.stageFlag.Object, stage.MysteryBoxSpawnpoint.Object, stage.arrow };
    }
}
