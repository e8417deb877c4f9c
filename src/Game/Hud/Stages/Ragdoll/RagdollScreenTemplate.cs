namespace Mirevale.Hud.Stages.Ragdoll;

static class RagdollScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Ragdoll")]
    static SceneObject Ragdoll() => StageScreen_Ragdoll.Build(new StageScreen_Ragdoll(), StageButtons.CreateAimGroup([], []));
}
