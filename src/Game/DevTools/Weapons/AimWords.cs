using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;

namespace Mirevale.DevTools.Weapons;

/// <summary>Lets scripts aim as a person does: they lead the pointer to what is seen.</summary>
static class AimWords
{
    static Box View => new(CameraFollow.inst!.cam.ToWorld(default), CameraFollow.inst.cam.ToWorld(App.Size));

    /// <summary>Follows the nearest living enemy of this name, until he is dead or so many real seconds have passed. If one shot has killed the last two, there is nothing left to do.</summary>
    [Command("aim.at")]
    static async Task At(string name, float seconds)
    {
        List<SEnemy> enemies = Scenes.All<SEnemy>();
        if (!enemies.Exists(each => each.Object.Name == name))
            throw new PlayFailedException($"There is no {name}, only {string.Join(", ", enemies.Select(static each => each.Object.Name).Distinct())}.");
        enemies.RemoveAll(each => each.Object.Name != name);
        SController? enemy = enemies.Select(static each => each.controller).Where(IsAlive)
            .MinBy(static figure => Vector2.Distance(Chest(figure), Chest(SPlayer.instance.controller)));
        for (double end = Clock.RealNow + seconds; enemy != null && Clock.RealNow < end && IsAlive(enemy); await After.Frame)
            PointAt(Chest(enemy));
    }

    /// <summary>Follows a place for so many real seconds.</summary>
    [Command("aim.spot")]
    static async Task Spot(float x, float y, float seconds)
    {
        for (double end = Clock.RealNow + seconds; Clock.RealNow < end; await After.Frame)
            PointAt(new(x, y));
    }

    /// <summary>In degrees, against the clock from the right.</summary>
    [Command("aim.to")]
    static void To(float angle) => PointAt(Chest(SPlayer.instance.controller) + 3 * Geometry.Direction(angle));

    internal static void PointAt(Vector2 place)
    {
        if (!Sees(place))
            throw new PlayFailedException($"{place} can't be seen.");
        Input.Queue.Finger(0, TouchPhase.Moved, (place - View.Low) / View.Size * App.Size);
    }

    internal static bool Sees(Vector2 place) => View.Contains(place);

    static bool IsAlive(SController figure) => figure.condition != SCondition.dead;

    internal static Vector2 Chest(SController figure) => figure.GetLimb("spine2").GetTransform().Position;
}
