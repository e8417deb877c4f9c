using Mirevale.LevelObjects;

namespace Mirevale.Gameplay.Stages.Run;

static class RunTemplates
{
    [Template("Prefabs/Stages/Run")]
    static SceneObject Run()
    {
        var start = new SceneObject("start", at: new(0, 0.86f));
        SceneObject flag = ObjectiveTemplates.StageFlag();
        flag.LocalPosition = new(-1.6f, 0);
        return new("Run")
        {
            new RunStageController { playerInitializationPoint = start, stageFlag = flag.Get<StageFlag>()! },
            start,
            flag,
        };
    }
}
