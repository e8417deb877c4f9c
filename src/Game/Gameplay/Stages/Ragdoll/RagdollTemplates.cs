using Mirevale.Stick.Animation;

namespace Mirevale.Gameplay.Stages.Ragdoll;

static class RagdollTemplates
{
    [Template("Prefabs/Stages/Ragdoll")]
    static SceneObject BuildRagdollStage()
    {
        SceneObject rig = FigureTemplate.BuildFigure();
        rig.Name = "rig";
        rig.LocalPosition = StageParts.CreateStartPoint().LocalPosition;
        var stage = new RagdollStageController { stageFlag = StageParts.CreateFlag(), MysteryBoxSpawnpoint = StageParts.CreateMysteryBoxSpawnpoint(), Rig = rig.Get<SController>()!, Pose = Assets.Get<SO_StickPose>("StickPoses/Standing_0")! };
        return new("Ragdoll") { stage, stage.stageFlag.Object, stage.MysteryBoxSpawnpoint.Object, rig };
    }
}
