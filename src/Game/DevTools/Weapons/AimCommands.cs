using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.DevTools.Weapons;

/// <summary>Lets scripts aim as a person does: they lead the pointer to what is seen.</summary>
static class AimCommands
{
    static Box View => new(CameraFollow.inst!.cam.ToWorld(default), CameraFollow.inst.cam.ToWorld(App.Size));

    /// <summary>Follows the nearest living enemy of this name, until he is dead or so many real seconds have passed. If one shot has killed the last two, there is nothing left to do.</summary>
    [Command("aim.at")]
    static async Task AimAtEnemy(string name, float seconds)
    {
        List<SEnemy> enemies = Scenes.All<SEnemy>();
        if (!enemies.Exists(each => each.Object.Name == name))
            throw new PlayFailedException($"There is no {name}, only {string.Join(", ", enemies.Select(static each => each.Object.Name).Distinct())}.");
        enemies.RemoveAll(each => each.Object.Name != name);
        SController? enemy = enemies.Select(static each => each.controller).Where(IsAlive)
            .MinBy(static figure => Vector2.Distance(GetChestPosition(figure), GetChestPosition(SPlayer.instance.controller)));
        for (double end = Clock.RealNow + seconds; enemy != null && Clock.RealNow < end && IsAlive(enemy); await After.Frame)
            PointAt(GetChestPosition(enemy));
    }

    /// <summary>Follows a place for so many real seconds.</summary>
    [Command("aim.spot")]
    static async Task AimAtPosition(float x, float y, float seconds)
    {
        for (double end = Clock.RealNow + seconds; Clock.RealNow < end; await After.Frame)
            PointAt(new(x, y));
    }

    /// <summary>In degrees, against the clock from the right.</summary>
    [Command("aim.to")]
    static void AimAtAngle(float angle) => PointAt(GetChestPosition(SPlayer.instance.controller) + 3 * Geometry.Direction(angle));

    internal static void PointAt(Vector2 position)
    {
        if (!IsInView(position))
            throw new PlayFailedException($"{position} can't be seen.");
        Input.Queue.Finger(0, TouchPhase.Moved, (position - View.Low) / View.Size * App.Size);
    }

    internal static bool IsInView(Vector2 position) => View.Contains(position);

    static bool IsAlive(SController figure) => figure.condition != SCondition.dead;

    internal static Vector2 GetChestPosition(SController figure) => figure.GetLimb("spine2").GetTransform().Position;
}
