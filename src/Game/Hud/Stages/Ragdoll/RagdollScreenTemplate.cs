namespace Mirevale.Hud.Stages.Ragdoll;

static class RagdollScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Ragdoll")]
    static SceneObject Ragdoll()
    {
        var root = UiRect.Fill();
        return new("StageScreen_Ragdoll") { UiRect.Fill(), new StageScreen_Ragdoll { Root = root }, new SceneObject("root") { root } };
    }
}
