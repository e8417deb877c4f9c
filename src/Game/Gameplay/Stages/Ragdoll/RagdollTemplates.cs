using Mirevale.Stick.Animation;

namespace Mirevale.Gameplay.Stages.Ragdoll;

static class RagdollTemplates
{
    [Template("Prefabs/Stages/Ragdoll")]
    static SceneObject Ragdoll()
    {
        SceneObject rig = FigureTemplate.Figure();
        rig.Name = "rig";
        rig.LocalPosition = StageParts.Start().LocalPosition;
        var stage = new RagdollStageController { stageFlag = StageParts.Flag(), MysteryBoxSpawnpoint = StageParts.MysteryBoxSpawnpoint(), Rig = rig.Get<SController>()!, Pose = Assets.Get<SO_StickPose>("StickPoses/Standing_0")! };
        return new("Ragdoll") { stage, stage.stageFlag.Object, stage.MysteryBoxSpawnpoint.Object, rig };
    }
}
