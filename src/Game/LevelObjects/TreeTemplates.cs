namespace Mirevale.LevelObjects;

static class TreeTemplates
{
    /// <summary>An old tree with three hollows to fly into from the left. Its origin is the ground under its middle.</summary>
    [Template("Prefabs/LevelObjects/HollowTree")]
    static SceneObject HollowTree() => new("HollowTree", layer: "ground")
    {
        Picture("inside", -72), Picture("trunk", -56), Picture("crown", -55, height: 12),
        new Collider(Shape.Ground([new(-3, 0), .. Hollow(1), .. Hollow(4.8f), .. Hollow(8.6f), new(-2.4f, 13), new(2.6f, 13), new(2.8f, 0)])),
    };

    /// <summary>Round at its back.</summary>
    static Vector2[] Hollow(float floor) =>
    [
        new(-2.65f, floor), new(0.8f, floor), new(1.7f, floor + 0.4f), new(2.02f, floor + 1.35f), new(1.7f, floor + 2.3f), new(0.8f, floor + 2.66f), new(-2.55f, floor + 2.66f),
    ];

    static SceneObject Picture(string name, int order, float height = 0) => new("picture", at: new(0, height)) { new SpriteVisual { Sprite = Assets.Get<Sprite>("Props/tree#" + name), Order = order } };
}
