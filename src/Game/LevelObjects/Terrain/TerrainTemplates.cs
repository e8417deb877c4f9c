using Mirevale.Data.Content;

namespace Mirevale.LevelObjects.Terrain;

/// <summary>Ground of each world, "Prefabs/Terrain/Default" and so on, and its lakes to look at, "Prefabs/Terrain/Default/Lake".</summary>
static class TerrainTemplates
{
    /// <summary>With what is drawn above the surface.</summary>
    const float WaveHeight = 1.2f;

    [AtStart]
    static void Begin()
    {
        foreach (string world in Enum.GetNames<WorldType>())
        {
            string sheet = $"Worlds/terrain-{world.ToLowerInvariant()}";
            Templates.Add($"Prefabs/Terrain/{world}", () => Ground(sheet));
            Templates.Add($"Prefabs/Terrain/{world}/Lake", () => Lake(sheet));
        }
    }

    static SceneObject Ground(string sheet)
    {
        var collider = new Collider(Shape.Box(1, 1));
        return new("Terrain", layer: "ground")
        {
            collider,
            new Terrain2D { Points = [new(-5, 0), new(5, 0), new(5, -5), new(-5, -5)], Look = TerrainLook.From(sheet), MeshCollider = collider },
        };
    }

    /// <summary>Whoever falls in is seen through it. Its origin is the left end of the surface.</summary>
    static SceneObject Lake(string sheet) => new("Lake")
    {
        Water(sheet + "#water", new(8, WaveHeight)),
        new SceneObject("deep", at: new(0, 0.1f - WaveHeight)) { Water(sheet + "#deep", new(8, 10)) },
    };

    static SpriteVisual Water(string sprite, Vector2 size) => new() { Sprite = Assets.Get<Sprite>(sprite), Mode = SpriteMode.Tiled, Size = size, Order = 100 };
}
