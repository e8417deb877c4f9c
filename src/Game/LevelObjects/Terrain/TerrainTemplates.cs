using Mirevale.Gameplay.Worlds;

namespace Mirevale.LevelObjects.Terrain;

/// <summary>Registers the ground of each world, e.g. "Prefabs/Terrain/Default", and its lakes, e.g. "Prefabs/Terrain/Default/Lake".</summary>
static class TerrainTemplates
{
    [AtStart]
    static void RegisterTemplates()
    {
        foreach (string world in Enum.GetNames<WorldType>())
        {
            string sheet = $"Worlds/terrain-{world.ToLowerInvariant()}";
            Templates.Add($"Prefabs/Terrain/{world}", () => BuildGround(sheet));
            Templates.Add($"Prefabs/Terrain/{world}/Lake", () => new("Lake") { new Lake { Tint = Assets.Get<SO_WorldInfo>($"WorldsInfo/{world}")!.Water } });
        }
    }

    internal static SceneObject BuildGround(string sheet)
    {
        var collider = new Collider(Shape.Box(1, 1));
        return new("Terrain", layer: "ground")
        {
            collider,
            new Terrain2D { Points = [new(-5, 0), new(5, 0), new(5, -5), new(-5, -5)], Textures = TerrainTextures.Load(sheet), MeshCollider = collider },
            new DaylightTint(),
        };
    }
}
