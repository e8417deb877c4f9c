namespace Mirevale.Hud.Stages.Ragdoll;

static class RagdollScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Ragdoll")]
    static SceneObject Ragdoll() => HudParts.Screen(new StageScreen_Ragdoll());
}
