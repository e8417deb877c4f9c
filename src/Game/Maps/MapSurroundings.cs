using Mirevale.Gameplay.Stages;

namespace Mirevale.Maps;

/// <summary>What lies around a player-made map: a backdrop behind it, and an end for whoever falls out of it.</summary>
public class MapSurroundings : Component
{
    const float KillZoneDepth = 20, KillZoneMargin = 200, ZoneHeight = 4;

    public SceneObject KillZone;

    /// <summary>The backdrop stands as high as the first stage.</summary>
    public void FitToMap(Map map, SceneObject backdrop)
    {
        backdrop.Position = new(0, Scenes.All<StageController>().MinBy(static stage => stage.Object.Position.X)!.Object.Position.Y);
        Box all = map.Objects.Select(static o => o.GetBounds()).Aggregate(static (all, next) => all.Union(next));
        KillZone.Position = new(all.Center.X, all.Low.Y - KillZoneDepth - ZoneHeight / 2);
        KillZone.Scale = new(all.Size.X + 2 * KillZoneMargin, ZoneHeight);
    }
}
