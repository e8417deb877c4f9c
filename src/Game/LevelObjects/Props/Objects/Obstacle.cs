using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Run;

namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>Trips the player's figure if it runs into this object.</summary>
public class Obstacle : Component
{
    const float KneeDrop = 0.45f,   // metres from the hip down to the knees
        StumbleDistance = 0.4f;   // metres from the knees; short enough to ignore the ground

    readonly List<Collider> _colliders = [];

    /// <summary>Makes an object an obstacle, unless it already is one.</summary>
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
        return _colliders.Exists(collider => collider.Exists() && collider is { Enabled: true, IsTrigger: false } && IsAhead(collider.ClosestPoint(knees) - knees));

        bool IsAhead(Vector2 offset) => offset.Length() < StumbleDistance && Vector2.Dot(offset, run.GetStageDirection()) >= 0;
    }
}
