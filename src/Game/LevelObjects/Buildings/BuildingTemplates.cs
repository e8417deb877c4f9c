using Mirevale.Core.Bodies;
using Mirevale.Gameplay.Worlds;
using Mirevale.LevelObjects.Movers;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>Creates buildings and other large structures. Unless noted otherwise, the origin is the centre of the base.</summary>
static class BuildingTemplates
{
    const float GalleryLength = 22, PostLength = 14;

    /// <summary>Creates a hut on stilts with a window on the left and a doorway on the right. The origin is the centre of the floor.</summary>
    [Template("Prefabs/LevelObjects/Hut")]
    static SceneObject BuildHut() => new("Hut", layer: "ground")
    {
        CreatePicture("Props/hut#room", -66),
        CreatePicture("Props/hut#frame", -56),
        new DaylightTint(),
        new Collider(Shape.Box(8.88f, 0.44f, new(0, -0.2f))),
        new Collider(Shape.Solid([new(-4.11f, 0), new(-4.11f, 1.06f), new(-3.51f, 0.86f), new(-3.51f, 0)])) { Surface = IcySurface },   // the window sill slopes inwards, so figures don't get stuck on it
        new Collider(Shape.Box(0.6f, 0.6f, new(-3.81f, 3.8f))),
        new Collider(Shape.Box(0.6f, 1.1f, new(3.81f, 3.5f))),
        new Collider(Shape.Solid([new(-5.15f, 3.7f), new(0, 5.02f), new(5.15f, 3.7f), new(5.15f, 4.2f), new(0, 5.64f), new(-5.15f, 4.2f)])),
    };

    /// <summary>Creates a windmill whose tower stops figures that fly too far. Its sails don't collide with anything.</summary>
    [Template("Prefabs/LevelObjects/Windmill")]
    static SceneObject BuildWindmill() => new("Windmill", layer: "ground")
    {
        CreatePicture("Props/mill#tower", -62),
        new DaylightTint(),
        new SceneObject("sails", position: new(0, 9.4f), angle: 30) { new Rotate { _speed = -20 }, CreatePicture("Props/mill#sails", -61), new DaylightTint() },
        new Collider(Shape.Solid([new(-2.4f, 0), new(-1.75f, 9.9f), new(-1, 10.85f), new(0, 11.1f), new(1, 10.85f), new(1.75f, 9.9f), new(2.4f, 0)])),
    };

    /// <summary>Creates a walkway around a windmill, long enough for a run-up. The origin is the left end of the planks.</summary>
    [Template("Prefabs/LevelObjects/Gallery")]
    static SceneObject BuildGallery() => new("Gallery", layer: "ground")
    {
        CreateTiledPicture("Props/mill#gallery", -57, new(GalleryLength, 0.6f)),
        BuildGalleryEnd(0),
        BuildGalleryEnd(GalleryLength),
        BuildPost(0.4f * GalleryLength),
        BuildPost(0.92f * GalleryLength),
        new SceneObject("rail") { CreateTiledPicture("Props/mill#rail", -60, new(GalleryLength, 1.1f)) },
        new Collider(Shape.Box(GalleryLength, 0.6f, new(GalleryLength / 2, -0.3f))),
    };

    /// <summary>Creates a stork's nest on a pole in deep water. The origin is the centre of the nest.</summary>
    [Template("Prefabs/LevelObjects/Nest")]
    static SceneObject BuildNest() => new("Nest", layer: "ground")
    {
        CreatePicture("Props/mill#nest", -57),
        BuildPost(0),
        new Collider(Shape.Solid([new(-1.08f, 0), new(1.08f, 0), new(0.6f, -0.7f), new(-0.6f, -0.7f)])),
        new Collider(Shape.Box(0.6f, PostLength, new(0, -PostLength / 2))),
    };

    /// <summary>Creates a roof that slopes down to the right. The origin is on the ground below its upper end.</summary>
    [Template("Prefabs/LevelObjects/Roof")]
    static SceneObject BuildRoof() => new("Roof", layer: "ground") { CreatePicture("Props/chimney#roof", -58), new Collider(Shape.Solid([new(0, 0), new(0, 3.56f), new(11, 0.18f), new(11, 0)])) };

    /// <summary>Creates a gate tower with a passage underneath.</summary>
    [Template("Prefabs/LevelObjects/Gatehouse")]
    static SceneObject BuildGatehouse() => new("Gatehouse", layer: "ground")
    {
        CreatePicture("Props/palace#passage", -72),
        CreatePicture("Props/palace#gatehouse", -56),
        new Collider(Shape.Box(3.6f, 4.6f, new(0, 6.1f))),
        new Collider(Shape.Capsule(1.5f, 3.6f, new(0, 9.5f))),
    };

    /// <summary>Creates the ruined gate of a temple.</summary>
    [Template("Prefabs/LevelObjects/Ruin")]
    static SceneObject BuildRuin() => new("Ruin", layer: "ground")
    {
        CreatePicture("Props/ruin#passage", -72),
        CreatePicture("Props/ruin#lintel", -56),
        new Collider(Shape.Box(4.4f, 1.88f, new(0, 4.7f))),
        new Collider(Shape.Box(2, 0.84f, new(0, 6.06f))),
    };

    /// <summary>Creates a temple with three terraces and a shrine on top.</summary>
    [Template("Prefabs/LevelObjects/Temple")]
    static SceneObject BuildTemple() => new("Temple", layer: "ground")
    {
        CreatePicture("Props/temple", -62),
        new DaylightTint(),
        new Collider(Shape.Box(10, 1.8f, new(0, 0.9f))),
        new Collider(Shape.Box(8, 3.4f, new(0, 1.7f))),
        new Collider(Shape.Box(6, 5, new(0, 2.5f))),
        new Collider(Shape.Box(3.4f, 7, new(0, 3.5f))),
    };

    /// <summary>Creates a hollow tree with three openings on the left. The upper two lead into a shaft that runs from the ground out through the crown.</summary>
    [Template("Prefabs/LevelObjects/HollowTree")]
    static SceneObject BuildHollowTree() => new("HollowTree", layer: "ground")
    {
        CreatePicture("Props/tree#inside", -72),
        CreatePicture("Props/tree#trunk", -57),
        CreatePicture("Props/tree#shaft", -56),
        Treetop.Build(new(0, 12)),
        new CollisionImpulseMod { Modifier = 0.5f },   // rotten wood softens impacts
        new Collider(Shape.Solid([new(-3, 0), new(-2.65f, 1), new(2.4f, 1), new(2.8f, 0)])),
        CreateSlipperyCollider(Shape.Box(0.6f, 10.8f, new(2.36f, 6.4f))),
        CreatePicture("Props/tree#partition", -55),
        CreateSlipperyCollider(Shape.Box(0.26f, 2.66f, new(0.13f, 2.33f))),
        CreateFloor(4.8f),
        CreateFloor(8.6f),
        new Collider(Shape.Box(2.7f, 0.54f, new(-1.05f, 11.53f))),
    };

    static SceneObject BuildGalleryEnd(float x) => new("end", position: new(x, 0)) { CreatePicture("Props/mill#gallery-end", -56) };

    static SceneObject BuildPost(float x) => new("post", position: new(x, 0)) { CreateTiledPicture("Props/houses#post", -61, new(0.6f, PostLength)) };

    /// <summary>Creates the floor of a hollow in the tree.</summary>
    static Collider CreateFloor(float height) => CreateSlipperyCollider(Shape.Box(2.9f, 1.14f, new(-1.19f, height - 0.57f)));

    static Collider CreateSlipperyCollider(Shape shape) => new(shape) { Surface = SlipperySurface };
}
