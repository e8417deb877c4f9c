using Mirevale.LevelObjects.Fluids;
using Mirevale.LevelObjects.Triggers;

namespace Mirevale.LevelObjects.Terrain;

/// <summary>Water with a bed, in which whoever goes under drowns. Its origin is the left end of the surface.</summary>
public class Lake : Component
{
    /// <summary>Below the surface, in metres.</summary>
    const float DeadlyDepth = 0.8f, BedDepth = 4, SeenDepth = 16;

    /// <summary>Of what lies under the bed, next to the water.</summary>
    static readonly Color Murk = Color.Parse("#D8DCE8");

    public float Width = 8;
    public Color Tint;

    protected override void OnCreated()
    {
        var water = Assets.Get<Template>("Prefabs/LevelObjects/Water")!.Create<Water>(Object);
        water.FluidCollider.Shape = Between(0, BedDepth);
        water.Tint = Tint;
        Object.Add(new MeshVisual { Mesh = LevelParts.Rectangle(new(new(0, -SeenDepth), new(Width, -BedDepth))), Order = water.meshRend.Order, Color = Tint * Murk });
        Object.Add(new SceneObject("drowning", layer: "zone") { new TriggerDamage(), new Collider(Between(DeadlyDepth, BedDepth)) { IsTrigger = true } });
        Object.Add(new SceneObject("bed", layer: "ground") { new Collider(Between(BedDepth, BedDepth + 1)) });
    }

    Shape Between(float from, float to) => Shape.Box(Width, to - from, new(Width / 2, -(from + to) / 2));
}
