using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;
using Mirevale.LevelObjects.Movers;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>The lift calls on every floor on which somebody is left, and stays until nobody is.</summary>
public class Level28Helper : LevelHelper, IAwaited
{
    /// <summary>In metres: so far above a floor is still below the next.</summary>
    const float Storey = 3.5f;

    /// <summary>In game seconds: from the bell until the door opens, so that nobody shoots before he has been greeted; and he looks at what he has done.</summary>
    const float Manners = 1.1f, Pause = 0.7f;

    /// <summary>From the lift to the middle of the picture.</summary>
    static readonly Vector2 Sideways = new(4.7f, 1.7f);

    public GlassLift? Lift;
    public CameraProxy Eye;

    /// <summary>On the floor where it calls.</summary>
    List<SEnemy> _foes = [];
    Routine? _ride;

    bool IAwaited.IsAwaited => _ride is { IsOver: false };

    [SceneCall]
    public void SetOff() => _ride = Run(Ride());

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ => _ride?.Stop());

    bool HasFoes => _foes.Exists(static foe => foe.Exists() && foe.controller.condition == SCondition.alive);

    IEnumerator<After> Ride()
    {
        foreach (float floor in Lift!.Floors)
        {
            _foes = [.. GameSystem.inst.RemainingEnemies.Where(foe => foe.controller.GetCurrentRootT().Position.Y - floor is > 0 and < Storey)];
            if (_foes.Count == 0)
                continue;
            Lift.GoTo(floor);
            Object.Position = new Vector2(Lift.Object.Position.X, floor) + Sideways;
            Eye.Watch(Object);
            yield return After.True(() => !Lift.IsMoving);
            _foes.ForEach(static foe => foe.GetInChildren<Unsuspecting>()?.Surprise());
            yield return After.Seconds(Manners);
            Lift.Open();
            yield return After.True(() => !HasFoes);
            yield return After.Seconds(Pause);
        }
    }

    [Template("Prefabs/Scripts/Level28Helper")]
    static SceneObject Build()
    {
        var level = new Level28Helper { Eye = new() { Size = 4.2f, TransitionTime = 1.4f } };
        return new("Level28Helper") { level, level.Eye };
    }
}
