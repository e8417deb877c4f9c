using Mirevale.LevelObjects.Triggers;

namespace Mirevale.LevelObjects.Terrain;

/// <summary>Who falls in drowns, and is seen through it on its bed. Its origin is the left end of the surface.</summary>
public class Lake : Component
{
    /// <summary>Below the surface, in metres.</summary>
    const float WaveDepth = 1.1f, DeadlyDepth = 0.8f, BedDepth = 4, SeenDepth = 16;

    /// <summary>Of the picture of the waves, which reaches a little above the surface.</summary>
    const float WaveHeight = 1.2f;

    /// <summary>Of all that lies in it.</summary>
    const int Behind = -80, InFront = 100;

    /// <summary>The first lets as much through as the waves do.</summary>
    static readonly Color Clear = Color.White.Faded(0.6f), Murky = Color.Parse("#D8DCE8");

    public float Width = 8;

    /// <summary>Of drawings, such as "Worlds/terrain-default".</summary>
    public string Sheet;

    protected override void OnCreated()
    {
        Object.Add(LevelParts.Tiles(Sheet + "#water", InFront, new(Width, WaveHeight)));
        Object.Add(WaterBelow(0, Behind, Color.White));
        Object.Add(WaterBelow(WaveDepth, InFront, Clear));
        Object.Add(WaterBelow(BedDepth, InFront, Murky));
        Object.Add(new SceneObject("drowning", layer: "zone") { new TriggerDamage(), new Collider(Between(DeadlyDepth, BedDepth)) { IsTrigger = true } });
        Object.Add(new SceneObject("bed", layer: "ground") { new Collider(Between(BedDepth, BedDepth + 1)) });
    }

    SceneObject WaterBelow(float depth, int order, Color tint)
    {
        SpriteVisual water = LevelParts.Tiles(Sheet + "#deep", order, new(Width, SeenDepth - depth));
        water.Color = tint;
        return new("water", at: new(0, -depth)) { water };
    }

    Shape Between(float from, float to) => Shape.Box(Width, to - from, new(Width / 2, -(from + to) / 2));
}
