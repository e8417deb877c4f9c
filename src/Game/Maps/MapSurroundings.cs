using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Worlds;
using Mirevale.LevelObjects.Goals;

namespace Mirevale.Maps;

/// <summary>Positions a player-made map's backdrop, and the zone that kills anything falling out of the map.</summary>
public class MapSurroundings : Component
{
    const float KillZoneDepth = 20,   // metres below the map
        KillZoneMargin = 200,   // metres beyond each side of the map
        KillZoneHeight = 4;   // metres

    const float MaxHorizonRise = 1.5f;   // metres; without a limit, maps that lead far down would end in front of a single flat colour

    public SceneObject KillZone;

    /// <summary>Aligns the backdrop with the first stage and places the kill zone below the whole map.</summary>
    public void FitToMap(Map map, Parallax backdrop)
    {
        List<StageController> stages = Scenes.All<StageController>();
        float startHeight = stages.MinBy(static stage => stage.Object.Position.X)!.Object.Position.Y;
        Component[] targets = [.. stages, .. Scenes.All<GameFlag>(), .. Scenes.All<SEnemy>()];
        float lowestHeight = targets.Min(static target => target.Object.Position.Y);
        backdrop.Object.Position = new(0, startHeight);
        foreach (Parallax.Layer row in backdrop.Layers)
            row.ParallaxFactor.Y = MathF.Max(row.ParallaxFactor.Y, 1 - MaxHorizonRise / (startHeight - lowestHeight));
        Box bounds = map.Objects.Select(static mapObject => mapObject.GetBounds()).Aggregate(static (bounds, next) => bounds.Union(next));
        KillZone.Position = new(bounds.Center.X, bounds.Low.Y - KillZoneDepth - KillZoneHeight / 2);
        KillZone.Scale = new(bounds.Size.X + 2 * KillZoneMargin, KillZoneHeight);
    }
}
