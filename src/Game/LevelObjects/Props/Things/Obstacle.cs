using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Run;

namespace Mirevale.LevelObjects.Props.Things;

/// <summary>Who runs into it on his run-up falls over it.</summary>
public class Obstacle : Component
{
    /// <summary>Of a runner's knees, below his hip and ahead. What he runs on is further away.</summary>
    const float Knees = 0.45f, Reach = 0.4f;

    readonly List<Collider> _colliders = [];

    /// <summary>If it isn't one already.</summary>
    public static void MakeOf(SceneObject thing)
    {
        if (thing.Get<Obstacle>() == null)
            thing.Add(new Obstacle());
    }

    protected override void OnStarted() => GetAllInChildren(_colliders);

    protected override void OnFixedStep()
    {
        if (LevelController.instance.Exists() && LevelController.instance.CurrentStage.Value is RunStageController { State.Value: StageState.AfterStart } run && IsInTheWay(run))
            run.Stumble();
    }

    bool IsInTheWay(RunStageController run)
    {
        Vector2 knees = run.Stick!.animationController.animationObjectTransform.Position - new Vector2(0, Knees);
        return _colliders.Exists(collider => collider.Exists() && collider is { Enabled: true, IsTrigger: false } && IsAhead(collider.Nearest(knees) - knees));

        bool IsAhead(Vector2 way) => way.Length() < Reach && Vector2.Dot(way, run.GetStageDirection()) >= 0;
    }
}
