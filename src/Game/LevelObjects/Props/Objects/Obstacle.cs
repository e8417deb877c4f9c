using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Run;

namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>Who runs into it on his run-up falls over it.</summary>
public class Obstacle : Component
{
    /// <summary>Of a runner's knees, below his hip and ahead. What he runs on is further away.</summary>
    const float KneeDrop = 0.45f, StumbleDistance = 0.4f;

    readonly List<Collider> _colliders = [];

    /// <summary>If it isn't one already.</summary>
    public static void AddTo(SceneObject item)
    {
        if (item.Get<Obstacle>() == null)
            item.Add(new Obstacle());
    }

    protected override void OnStarted() => GetAllInChildren(_colliders);

    protected override void OnFixedStep()
    {
        if (LevelController.instance.Exists() && LevelController.instance.CurrentStage.Value is RunStageController { State.Value: StageState.AfterStart } run && IsBlocking(run))
            run.Stumble();
    }

    bool IsBlocking(RunStageController run)
    {
        Vector2 knees = run.Stick!.animationController.animationObjectTransform.Position - new Vector2(0, KneeDrop);
        return _colliders.Exists(collider => collider.Exists() && collider is { Enabled: true, IsTrigger: false } && IsAhead(collider.Nearest(knees) - knees));

        bool IsAhead(Vector2 offset) => offset.Length() < StumbleDistance && Vector2.Dot(offset, run.GetStageDirection()) >= 0;
    }
}
