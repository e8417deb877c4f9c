using Mirevale.Gameplay.Stages;

namespace Mirevale.Maps;

/// <summary>What lies around a player-made map: a backdrop behind it, and an end for whoever falls out of it.</summary>
public class MapSurroundings : Component
{
    const float FallBelow = 20, FallBeside = 200, ZoneHeight = 4;

    public SceneObject Abyss;

    /// <summary>The backdrop stands as high as the first stage.</summary>
    public void Fit(Map map, SceneObject backdrop)
    {
        backdrop.Position = new(0, Scenes.All<StageController>().MinBy(static stage => stage.Object.Position.X)!.Object.Position.Y);
        Box all = map.Objects.Select(static o => o.GetBounds()).Aggregate(static (all, next) => all.Union(next));
        Abyss.Position = new(all.Center.X, all.Low.Y - FallBelow - ZoneHeight / 2);
        Abyss.Scale = new(all.Size.X + 2 * FallBeside, ZoneHeight);
    }
}
