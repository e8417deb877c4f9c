using Mirevale.Gameplay.Worlds;
using Mirevale.LevelObjects.Fluids;
using Mirevale.LevelObjects.Triggers;

namespace Mirevale.LevelObjects.Terrain;

/// <summary>A lake where figures drown if they go under. The origin is the left end of the surface.</summary>
public class Lake : Component
{
    const float DeadlyDepth = 0.8f,   // metres below the surface where figures drown
        ClearDepth = 1.5f,   // metres below the surface where the water starts to get darker
        BedDepth = 4,   // metres below the surface where the solid bed is and the water turns opaque
        VisibleDepth = 24;   // metres below the surface where the visible water ends

    static readonly Color DepthTint = Color.Parse("#D8DCE8");   // multiplied with the water's colour

    public float Width = 8;
    public Color Tint;   // of the water, unless the time of day has its own colour for it

    /// <summary>Whether players who go under return to the checkpoint instead of drowning.</summary>
    public bool Forgives;

    protected override void OnCreated()
    {
        Color tint = Scenes.First<Daylight>()?.Light.Water ?? Tint;
        var water = Assets.Get<Template>("Prefabs/LevelObjects/Water")!.Create<Water>(Object);
        water.FluidCollider.Shape = CreateBoxShape(0, BedDepth);
        water.Tint = tint;
        Object.Add(new MeshVisual { Mesh = CreateDepthMesh(), Order = water.meshRend.Order + 1, Color = tint * DepthTint });
        Object.Add(new SceneObject("drowning", layer: "zone") { new TriggerDamage { Forgives = Forgives }, new Collider(CreateBoxShape(DeadlyDepth, BedDepth)) { IsTrigger = true } });
        Object.Add(new SceneObject("bed", layer: "ground") { new Collider(CreateBoxShape(BedDepth, BedDepth + 1)) });
    }

    Mesh CreateDepthMesh()
    {
        uint clear = Color.White.Faded(0).Packed, dark = Color.White.Packed;
        var mesh = new Mesh();
        mesh.SetVertices([CreateVertex(0, ClearDepth, clear), CreateVertex(Width, ClearDepth, clear), CreateVertex(0, BedDepth, dark), CreateVertex(Width, BedDepth, dark), CreateVertex(0, VisibleDepth, dark), CreateVertex(Width, VisibleDepth, dark)]);
        mesh.SetTriangles([0, 1, 2, 2, 1, 3, 2, 3, 4, 4, 3, 5]);
        return mesh;

        static Vertex CreateVertex(float x, float depth, uint color) => new(new(x, -depth), color, default);
    }

    Shape CreateBoxShape(float topDepth, float bottomDepth) => Shape.Box(Width, bottomDepth - topDepth, new(Width / 2, -(topDepth + bottomDepth) / 2));
}
