using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Weapons;

/// <summary>Commands for aiming the way players do, by moving the pointer to a visible target.</summary>
static class AimCommands
{
    static Box View => new(CameraFollow.inst!.cam.ToWorld(default), CameraFollow.inst.cam.ToWorld(App.Size));

    /// <summary>Aims at the nearest living enemy with the given name, until it dies or a number of seconds (real time) has passed. Does nothing if all enemies with this name are dead.</summary>
    [Command("aim.at")]
    static async Task AimAtEnemy(string name, float seconds)
    {
        List<SEnemy> enemies = Scenes.All<SEnemy>();
        if (!enemies.Exists(candidate => candidate.Object.Name == name))
            throw new PlayFailedException($"There is no enemy '{name}', only {string.Join(", ", enemies.Select(static candidate => candidate.Object.Name).Distinct())}.");
        enemies.RemoveAll(candidate => candidate.Object.Name != name);
        SController? enemy = enemies.Select(static candidate => candidate.controller).Where(IsAlive)
            .MinBy(static figure => Vector2.Distance(GetChestPosition(figure), GetChestPosition(SPlayer.instance.controller)));
        for (double end = Clock.RealNow + seconds; enemy != null && Clock.RealNow < end && IsAlive(enemy); await After.Frame)
            PointAt(GetChestPosition(enemy));
    }

    /// <summary>Aims at a position for a number of seconds (real time).</summary>
    [Command("aim.spot")]
    static async Task AimAtPosition(float x, float y, float seconds)
    {
        for (double end = Clock.RealNow + seconds; Clock.RealNow < end; await After.Frame)
            PointAt(new(x, y));
    }

    /// <summary>Aims in a direction, given as an angle in degrees: 0 is right, 90 is up.</summary>
    [Command("aim.angle")]
    static void AimAtAngle(float angle) => PointAt(GetChestPosition(SPlayer.instance.controller) + 3 * Geometry.Direction(angle));

    internal static void PointAt(Vector2 position)
    {
        if (!IsInView(position))
            throw new PlayFailedException($"{position} is off-screen.");
        Input.Queue.Finger(0, TouchPhase.Moved, (position - View.Low) / View.Size * App.Size);
    }

    internal static bool IsInView(Vector2 position) => View.Contains(position);

    static bool IsAlive(SController figure) => figure.condition != SCondition.dead;

    internal static Vector2 GetChestPosition(SController figure) => figure.GetLimb("spine2").GetTransform().Position;
}
