using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Hud;
using Mirevale.Hud.Widgets;
using Mirevale.LevelObjects.Chunks;
using Mirevale.LevelObjects.Triggers;
using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay;

/// <summary>Returns a stuck player to the checkpoint for free, after a delay set by the level's type. In levels without a time limit, ignores players who aren't pressing any keys, and players on a vehicle, who get a button for returning instead.</summary>
public class StuckDetector : Component, ISceneValidatable
{
    const float MinTravel = 0.7f;   // metres
    const double IdleTimeout = 2.5;   // seconds without any input, in game time

    /// <summary>The maximum delay for players who aren't on a vehicle, in seconds. For levels where they can't get anywhere without one.</summary>
    public float TimeoutWithoutVehicle = float.PositiveInfinity;

    Vector2 _lastPosition;
    double _stuckSince, _lastInputTime;

    protected override void OnFrame()
    {
        if (GameSystem.inst is not { IsPlaying: true, LevelTypeInfo.StuckTimeout: > 0 and var timeout } level)
            return;
        if (Input.AnyHeld || SController.PlayerFigure!.RagdollState.Value == StickRagdollState.Walk || level.CurrentLevelInfo.hasTimeLimit)
            _lastInputTime = Clock.Now;
        if (Clock.Now > _lastInputTime + IdleTimeout || IsBusy() || Vector2.Distance(SController.PlayerFigure!.GetCurrentRootT().Position, _lastPosition) > MinTravel)
            (_lastPosition, _stuckSince) = (SController.PlayerFigure!.GetCurrentRootT().Position, Clock.Now);
        else if (SController.PlayerFigure!.State.Value == SCState.shoot_mode)
            _stuckSince += Clock.Delta;   // players can aim for as long as they like
        else if (Clock.Now > _stuckSince + (SController.PlayerFigure!.IsMountedOnVehicle ? timeout : Math.Min(timeout, TimeoutWithoutVehicle)))
            level.ForgiveFall();
    }

    /// <summary>Reports anything that could leave the player stuck in a minigame for good.</summary>
    IEnumerable<string> ISceneValidatable.ValidateIn(string name, IReadOnlyList<SceneObject> scene)
    {
        if (!Assets.Has<LevelInfo>($"Levels/{name}") || Assets.Get<LevelInfo>($"Levels/{name}") is not { levelType: LevelType.Minigame } level)
            yield break;
        if (!level.hasTimeLimit || level.timeLimit <= 0)
            yield return "Minigames need a time limit.";
        if (scene.Find<SEnemy>().Count > 0 || scene.Find<MapChunkSystem>().Exists(static road => !road.IsPeaceful))
            yield return "Minigames can't have enemies.";
        List<TriggerDamage> zones = scene.Find<TriggerDamage>().FindAll(static zone => zone.Forgives);
        foreach (StageController stage in scene.Find<StageController>())
            if (!zones.Exists(zone => IsBelow(zone.Object, stage.Object.Position)))
                yield return $"Players who fall from the stage '{stage.Object.Name}' aren't returned to it.";
    }

    static bool IsBelow(SceneObject zone, Vector2 position) => zone.Position.Y < position.Y && Math.Abs(zone.Position.X - position.X) < zone.Scale.X / 2;

    /// <summary>Returns whether the player has a reason to stay put, e.g. because they are waiting on a stage, watching a cutscene or manning a mounted gun. In levels without a time limit, riding or hanging from something also counts.</summary>
    static bool IsBusy() => OverlayUI.inst.IsCutscene || LevelController.instance.CurrentStage.Value != null || LevelController.instance.IsReturning
        || GameplayUI.inst.StuckAdvisor.Advice == Advice.Shoot || SController.PlayerFigure!.CurrentVehicle is { } vehicle && (vehicle is GunVehicle || LevelController.instance.DistanceFromCheckpoint < MinTravel)
        || !GameSystem.inst.CurrentLevelInfo.hasTimeLimit && SController.PlayerFigure is { IsMountedOnVehicle: true } or { physicsController.isHanging: true };
}
