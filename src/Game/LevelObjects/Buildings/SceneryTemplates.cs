using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>Creates scenery. Most of it has a disabled collider, which players can enable in the map editor.</summary>
static class SceneryTemplates
{
    const int BackOrder = -64,   // behind the ground
        Order = -50;   // in front of the ground

    /// <summary>Creates a grandstand with the highest row on the left.</summary>
    [Template("Prefabs/LevelObjects/Tribune")]
    static SceneObject BuildTribune() => new("Tribune", layer: "ground")
    {
        CreatePicture("Props/scenery#tribune", Order),
        new Collider(Shape.Solid([.. Enumerable.Range(0, 4).SelectMany(static row => GetSeatOutline(row - 2, 2 - row * 0.5f)), new(2, 0), new(-2, 0)])),
    };

    /// <summary>Returns the outline of one row of seats, from the backrest down to the floor in front.</summary>
    static Vector2[] GetSeatOutline(float x, float floorHeight) =>
        [new(x, floorHeight + 0.45f), new(x + 0.1f, floorHeight + 0.45f), new(x + 0.17f, floorHeight + 0.2f), new(x + 0.54f, floorHeight + 0.2f), new(x + 0.54f, floorHeight), new(x + 1, floorHeight)];

    [Template("Prefabs/LevelObjects/Bush")]
    static SceneObject BuildBush() => BuildScenery("Bush", "bush", BackOrder, Shape.Solid([new(-1.04f, 0), new(-1.04f, 0.4f), new(-0.56f, 0.8f), new(-0.34f, 1.1f), new(0.06f, 1.1f), new(0.3f, 0.86f), new(1.04f, 0.4f), new(1.04f, 0)]));

    [Template("Prefabs/LevelObjects/ChainlinkFence")]
    static SceneObject BuildChainlinkFence() => BuildScenery("ChainlinkFence", "fence", BackOrder, Shape.Box(3.1f, 2.1f, new(0, 1.05f)));

    /// <summary>Creates a purely decorative pile of money.</summary>
    [Template("Prefabs/LevelObjects/MoneyPile_0")]
    static SceneObject BuildMoneyPile() => BuildScenery("MoneyPile_0", "money", Order, Shape.Solid([new(-0.84f, 0), new(-0.84f, 0.3f), new(-0.3f, 0.54f), new(0.3f, 0.54f), new(0.84f, 0.2f), new(0.84f, 0)]));

    /// <summary>Creates a soft light centred on the origin.</summary>
    [Template("Prefabs/LevelObjects/Glow")]
    static SceneObject BuildGlow() => BuildScenery("Glow", "glow", BackOrder, Shape.Circle(0.6f));

    static SceneObject BuildScenery(string name, string picture, int order, Shape shape) => new(name, layer: "ground") { CreatePicture("Props/scenery#" + picture, order), new Collider(shape) { Enabled = false } };
}
