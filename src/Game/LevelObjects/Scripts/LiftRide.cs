using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Movers;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Takes the player to each floor with enemies, and moves on once all enemies on that floor are dead.</summary>
public class LiftRide : LevelHelper, IStuckExemption
{
    const float StoreyHeight = 3.5f;   // metres
    const float DoorDelay = 1.1f,   // seconds before the door opens, so the surprised enemies have time to react
        DepartureDelay = 0.7f;   // seconds after the last enemy on a floor dies

    static readonly Vector2 ViewOffset = new(4.7f, 1.7f);   // from the lift to the centre of the view

    public GlassLift? Lift;
    public CameraProxy Camera;

    List<SEnemy> _enemies = [];   // on the current floor
    Routine? _rideRoutine;

    bool IStuckExemption.IsPlayerWaiting => _rideRoutine is { IsOver: false };

    [SceneCall]
    public void SetOff() => _rideRoutine = Run(Ride());

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ => _rideRoutine?.Stop());

    bool HasEnemies => _enemies.Exists(static enemy => enemy.Exists() && enemy.controller.condition == SCondition.alive);

    IEnumerator<After> Ride()
    {
        foreach (float floorHeight in Lift!.Floors)
        {
            _enemies = [.. GameSystem.inst.RemainingEnemies.Where(enemy => enemy.controller.GetCurrentRootT().Position.Y - floorHeight is > 0 and < StoreyHeight)];
            if (_enemies.Count == 0)
                continue;
            Lift.GoTo(floorHeight);
            Object.Position = new Vector2(Lift.Object.Position.X, floorHeight) + ViewOffset;
            Camera.Watch(Object);
            yield return After.True(() => !Lift.IsMoving);
            _enemies.ForEach(static enemy => enemy.GetInChildren<Unsuspecting>()?.Surprise());
            yield return After.Seconds(DoorDelay);
            Lift.Open();
            yield return After.True(() => !HasEnemies);
            yield return After.Seconds(DepartureDelay);
        }
    }

    [Template("Prefabs/Scripts/LiftRide")]
    static SceneObject Build()
    {
        var level = new LiftRide { Camera = new() { Size = 4.2f, TransitionTime = 1.4f } };
        return new("LiftRide") { level, level.Camera };
    }
}
