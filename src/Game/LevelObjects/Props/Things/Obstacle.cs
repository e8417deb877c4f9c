using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Run;

namespace Mirevale.LevelObjects.Props.Things;

/// <summary>Who runs into it on his run-up falls over it.</summary>
public class Obstacle : Component
{
    /// <summary>Of a runner's knees, below his hip and ahead.</summary>
    const float Knees = 0.45f, Reach = 0.5f;

    readonly List<Collider> _colliders = [];

    protected override void OnStarted() => AllBelow(_colliders);

    protected override void OnFixedStep()
    {
        if (LevelController.instance.Exists() && LevelController.instance.CurrentStage.Value is RunStageController { State.Value: StageState.AfterStart } run && IsInTheWay(run))
            run.Stumble();
    }

    bool IsInTheWay(RunStageController run)
    {
        Vector2 knees = run.Stick!.animationController.animationObjectTransform.Position - new Vector2(0, Knees);
        return _colliders.Exists(collider => collider.Exists() && !collider.IsTrigger && IsAhead(collider.Nearest(knees) - knees));

        bool IsAhead(Vector2 way) => way.Length() < Reach && Vector2.Dot(way, run.GetStageDirection()) >= 0;
    }
}
