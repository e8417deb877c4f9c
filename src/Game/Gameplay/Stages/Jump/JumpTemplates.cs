using Mirevale.LevelObjects;

namespace Mirevale.Gameplay.Stages.Jump;

static class JumpTemplates
{
    const float HipHeight = 0.86f;

    [Template("Prefabs/Stages/Jump")]
    static SceneObject Jump()
    {
        SceneObject flag = ObjectiveTemplates.StageFlag();
        flag.LocalPosition = new(-1.6f, 0);
        var stage = new JumpStageController
        {
            stageFlag = flag.Get<StageFlag>()!,
            playerInitializationPoint = new("start", at: new(0, HipHeight)),
            arrowSpriteRend = AimParts.Arrow(),
            jumpForceModifier = 1,
        };
        stage.arrow = new("arrow") { stage.arrowSpriteRend.Object };
        return new("Jump") { stage, stage.playerInitializationPoint, flag, stage.arrow };
    }
}
