namespace Mirevale.Hud.Stages.Ragdoll;

static class RagdollScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Ragdoll")]
    static SceneObject BuildRagdollScreen() => StageScreen_Ragdoll.Build(new StageScreen_Ragdoll(), StageButtons.CreateAimGroup([], []));
}
