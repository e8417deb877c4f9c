using Mirevale.LevelObjects;

namespace Mirevale.Gameplay.Stages.Run;

static class RunTemplates
{
    [Template("Prefabs/Stages/Run")]
    static SceneObject Run()
    {
        var start = new SceneObject("start", at: new(0, 0.86f));
        var flag = new StageFlag();
        return new("Run")
        {
            new RunStageController { playerInitializationPoint = start, stageFlag = flag },
            start,
            new SceneObject("flag") { flag },
        };
    }
}
