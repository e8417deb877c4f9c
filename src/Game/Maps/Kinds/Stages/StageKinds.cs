using Mirevale.Gameplay.Stages.Enter;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Kinds.Stages;

/// <summary>Where the player starts, and what he must reach.</summary>
static class StageKinds
{
    [AtStart]
    static void Begin()
    {
        MapKinds.Add(MapObjectType.RunStage, RunStage, static stage => new MO_RunStage { Stage = stage.Get<RunStageController>()! });
        MapKinds.Add(MapObjectType.Flag, static _ => new MO_Simple(), "Prefabs/LevelObjects/GameFlag");
    }

    /// <summary>With the zone that takes the player into it.</summary>
    static SceneObject RunStage()
    {
        SceneObject stage = Assets.Get<Template>("Prefabs/Stages/Run")!.Build(), enter = Assets.Get<Template>("Prefabs/Stages/RunEnter")!.Build();
        enter.Get<RunStageEnterTrigger>()!.targetStage = stage.Get<RunStageController>();
        stage.Add(enter);
        return stage;
    }
}
