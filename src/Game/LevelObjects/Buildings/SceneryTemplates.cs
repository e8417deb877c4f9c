using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>What stands around to be looked at. Colliders that are switched off are for maps, which may make it solid.</summary>
static class SceneryTemplates
{
    /// <summary>Behind the ground, and on it.</summary>
    const int BackOrder = -64, Order = -50;

    /// <summary>Rows of seats, the highest on the left.</summary>
    [Template("Prefabs/LevelObjects/Tribune")]
    static SceneObject Tribune() => new("Tribune", layer: "ground")
    {
        Picture("Props/scenery#tribune", Order),
        new Collider(Shape.Solid([.. Enumerable.Range(0, 4).SelectMany(static row => Seat(row - 2, 2 - row * 0.5f)), new(2, 0), new(-2, 0)])),
    };

    /// <summary>From its back down to the feet of whoever sits there.</summary>
    static Vector2[] Seat(float x, float floor) =>
        [new(x, floor + 0.45f), new(x + 0.1f, floor + 0.45f), new(x + 0.17f, floor + 0.2f), new(x + 0.54f, floor + 0.2f), new(x + 0.54f, floor), new(x + 1, floor)];

    [Template("Prefabs/LevelObjects/Bush")]
    static SceneObject Bush() => Scenery("Bush", "bush", BackOrder, Shape.Solid([new(-1.04f, 0), new(-1.04f, 0.4f), new(-0.56f, 0.8f), new(-0.34f, 1.1f), new(0.06f, 1.1f), new(0.3f, 0.86f), new(1.04f, 0.4f), new(1.04f, 0)]));

    [Template("Prefabs/LevelObjects/ChainlinkFence")]
    static SceneObject ChainlinkFence() => Scenery("ChainlinkFence", "fence", BackOrder, Shape.Box(3.1f, 2.1f, new(0, 1.05f)));

    /// <summary>Nobody can take any of it.</summary>
    [Template("Prefabs/LevelObjects/MoneyPile_0")]
    static SceneObject MoneyPile() => Scenery("MoneyPile_0", "money", Order, Shape.Solid([new(-0.84f, 0), new(-0.84f, 0.3f), new(-0.3f, 0.54f), new(0.3f, 0.54f), new(0.84f, 0.2f), new(0.84f, 0)]));

    /// <summary>A soft light. Its origin is its middle.</summary>
    [Template("Prefabs/LevelObjects/Glow")]
    static SceneObject Glow() => Scenery("Glow", "glow", BackOrder, Shape.Circle(0.6f));

    static SceneObject Scenery(string name, string picture, int order, Shape shape) => new(name, layer: "ground") { Picture("Props/scenery#" + picture, order), new Collider(shape) { Enabled = false } };
}
