namespace Mirevale.Hud.Stages.Run;

static class RunScreenTemplate
{
    [Template("Prefabs/UI/StageScreens/Run")]
    static SceneObject Run()
    {
        var root = UiRect.Fill();
        return new("StageScreen_Run") { UiRect.Fill(), new StageScreen_Run { Root = root }, new SceneObject("root") { root } };
    }
}
