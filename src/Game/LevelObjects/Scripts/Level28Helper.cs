using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.LevelObjects.Movers;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>The lift calls on every floor on which somebody is left, and stays until nobody is.</summary>
public class Level28Helper : LevelHelper, IStuckExemption
{
    /// <summary>In metres: so far above a floor is still below the next.</summary>
    const float StoreyHeight = 3.5f;

    /// <summary>In game seconds: from the bell until the door opens, so that nobody shoots before he has been greeted; and he looks at what he has done.</summary>
    const float DoorDelay = 1.1f, DepartureDelay = 0.7f;

    /// <summary>From the lift to the middle of the picture.</summary>
    static readonly Vector2 ViewOffset = new(4.7f, 1.7f);

    public GlassLift? Lift;
    public CameraProxy Camera;

    /// <summary>On the floor where it calls.</summary>
    List<SEnemy> _enemies = [];
    Routine? _rideRoutine;

    bool IStuckExemption.IsPlayerWaiting => _rideRoutine is { IsOver: false };

    [SceneCall]
    public void SetOff() => _rideRoutine = Run(Ride());

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ => _rideRoutine?.Stop());

    bool HasEnemies => _enemies.Exists(static enemy => enemy.Exists() && enemy.controller.condition == SCondition.alive);

    IEnumerator<After> Ride()
    {
        foreach (float floor in Lift!.Floors)
        {
            _enemies = [.. GameSystem.inst.RemainingEnemies.Where(enemy => enemy.controller.GetCurrentRootT().Position.Y - floor is > 0 and < StoreyHeight)];
            if (_enemies.Count == 0)
                continue;
            Lift.GoTo(floor);
            Object.Position = new Vector2(Lift.Object.Position.X, floor) + ViewOffset;
            Camera.Watch(Object);
            yield return After.True(() => !Lift.IsMoving);
            _enemies.ForEach(static enemy => enemy.GetInChildren<Unsuspecting>()?.Surprise());
            yield return After.Seconds(DoorDelay);
            Lift.Open();
            yield return After.True(() => !HasEnemies);
            yield return After.Seconds(DepartureDelay);
        }
    }

    [Template("Prefabs/Scripts/Level28Helper")]
    static SceneObject Build()
    {
        var level = new Level28Helper { Camera = new() { Size = 4.2f, TransitionTime = 1.4f } };
        return new("Level28Helper") { level, level.Camera };
    }
}
