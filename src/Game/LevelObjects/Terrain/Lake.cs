using Mirevale.LevelObjects.Triggers;

namespace Mirevale.LevelObjects.Terrain;

/// <summary>Who falls in drowns, and is seen through it on its bed. Its origin is the left end of the surface.</summary>
public class Lake : Component
{
    /// <summary>Below the surface, in metres.</summary>
    const float WaveDepth = 1.1f, DeadlyDepth = 0.8f, BedDepth = 4, SeenDepth = 16;

    /// <summary>Of the picture of the waves, which reaches a little above the surface.</summary>
    const float WaveHeight = 1.2f;

    static readonly Color Murky = Color.Parse("#D8DCE8");

    public float Width = 8;

    /// <summary>Of drawings, such as "Worlds/terrain-default".</summary>
    public string Sheet;

    protected override void OnCreated()
    {
        Object.Add(LevelParts.Tiles(Sheet + "#water", 100, new(Width, WaveHeight)));
        Object.Add(Water(WaveDepth, SeenDepth, Color.White));
        Object.Add(Water(BedDepth, SeenDepth, Murky));
        Object.Add(new SceneObject("drowning", layer: "zone") { new TriggerDamage(), new Collider(Between(DeadlyDepth, BedDepth)) { IsTrigger = true } });
        Object.Add(new SceneObject("bed", layer: "ground") { new Collider(Between(BedDepth, BedDepth + 1)) });
    }

    SceneObject Water(float from, float to, Color tint)
    {
        SpriteVisual water = LevelParts.Tiles(Sheet + "#deep", 100, new(Width, to - from));
        water.Color = tint;
        return new("water", at: new(0, -from)) { water };
    }

    Shape Between(float from, float to) => Shape.Box(Width, to - from, new(Width / 2, -(from + to) / 2));
}
