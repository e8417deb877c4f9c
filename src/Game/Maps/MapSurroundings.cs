using Mirevale.Gameplay.Stages;

namespace Mirevale.Maps;

/// <summary>Positions a player-made map's backdrop, and the zone that kills anything falling out of the map.</summary>
public class MapSurroundings : Component
{
    const float KillZoneDepth = 20,   // metres below the map
        KillZoneMargin = 200,   // metres beyond each side of the map
        KillZoneHeight = 4;   // metres

    public SceneObject KillZone;

    /// <summary>Aligns the backdrop with the first stage and places the kill zone below the whole map.</summary>
    public void FitToMap(Map map, SceneObject backdrop)
    {
        backdrop.Position = new(0, Scenes.All<StageController>().MinBy(static stage => stage.Object.Position.X)!.Object.Position.Y);
        Box bounds = map.Objects.Select(static mapObject => mapObject.GetBounds()).Aggregate(static (bounds, next) => bounds.Union(next));
        KillZone.Position = new(bounds.Center.X, bounds.Low.Y - KillZoneDepth - KillZoneHeight / 2);
        KillZone.Scale = new(bounds.Size.X + 2 * KillZoneMargin, KillZoneHeight);
    }
}
