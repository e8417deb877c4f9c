using Mirevale.Gameplay;
using Mirevale.LevelObjects.Terrain;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>Creates the basic blocks levels are built from. Unscaled, they measure 2 × 2 m. The origin is the centre.</summary>
static class BlockTemplates
{
    static readonly BlockForm Square = new(new(-1, -1), new(-1, 1), new(1, 1), new(1, -1));
    static readonly BlockForm Ramp = new(new(-1, -1), new(-1, 1), new(1, -1));
    static readonly BlockForm Gable = new(new(-1, -1), new(0, 1), new(1, -1));
    static readonly Color White = Color.Parse("#F4F6FF");

    [Template("Prefabs/LevelObjects/Ground_0")]
    static SceneObject BuildGround() => Build("Ground_0", "Blocks/ground", new() { BaseColor = Color.Parse("#674A74"), Form = Square, Cover = TerrainTextures.Load("Worlds/terrain-default") });

    [Template("Prefabs/LevelObjects/BrickWall")]
    static SceneObject BuildBrickWall() => Build("BrickWall", "Blocks/brick", new() { BaseColor = Color.Parse("#F0A668"), Form = Square, Cover = TerrainTextures.Load("Blocks/brick") });

    [Template("Prefabs/LevelObjects/Concrete")]
    static SceneObject BuildConcrete() =>
        Build("Concrete", "Blocks/concrete", new() { BaseColor = Color.Parse("#C6CFEE"), Form = Square, Cover = TerrainTextures.Load("Blocks/concrete"), IsCoverTinted = true });

    [Template("Prefabs/LevelObjects/Block")]
    static SceneObject BuildBlock() => Build("Block", "Blocks/plain", new() { BaseColor = White, Form = Square, Cover = TerrainTextures.Load("Blocks/plain"), IsCoverTinted = true });

    [Template("Prefabs/LevelObjects/Triangle_0")]
    static SceneObject BuildRightTriangle() => Build("Triangle_0", "Blocks/plain", new() { BaseColor = White, Form = Ramp });

    [Template("Prefabs/LevelObjects/Triangle_1")]
    static SceneObject BuildIsoscelesTriangle() => Build("Triangle_1", "Blocks/plain", new() { BaseColor = White, Form = Gable });

    [Template("Prefabs/LevelObjects/Circle_0")]
    static SceneObject BuildDisc() => Build("Circle_0", "Blocks/plain", new() { BaseColor = White, Form = BlockForm.Disc });

    [Template("Prefabs/LevelObjects/Ice_0")]
    static SceneObject BuildIce()
    {
        SceneObject ice = Build("Ice_0", "Blocks/ice", new() { BaseColor = Color.Parse("#C2E8FF"), Form = Square, Cover = TerrainTextures.Load("Blocks/ice") });
        ice.Get<Collider>()!.Surface = LevelParts.IcySurface;
        return ice;
    }

    static SceneObject Build(string name, string sheet, Block block)
    {
        (block.Face.Texture = Assets.Get<Texture>(sheet + "#earth")!).Repeats = true;
        block.Collider = new(block.Form.GetShape(Vector2.One)) { IsSeamless = true };
        SceneObject root = new(name, layer: "ground") { block, block.Outline, block.Face, block.Collider };
        if (block.Cover != null)
        {
            root.Add(block.Turf);
            root.Add(block.TurfEnds);
        }
        return root;
    }
}
