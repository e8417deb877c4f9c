using Mirevale.Core.Bodies;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>A heap of bags, sacks, bales or cushions that breaks falls. The origin is on the ground at its left end.</summary>
public class SoftHeap : Component
{
    const float Radius = 0.45f;   // radius of a bag, in metres

    public float Width = 6;
    public int Layers = 3;
    public float Mass = 2;   // kilograms per bag
    public Sprite Picture;

    /// <summary>Stacks the bags so each one rests between two in the layer below, or between one and a wall.</summary>
    protected override void OnCreated()
    {
        float layerHeight = Radius * MathF.Sqrt(3);
        for (int layer = 0; layer < Layers; layer++)
        {
            float indent = layer % 2 * Radius;
            for (float x = Radius + indent; x < Width - indent; x += 2 * Radius)
                Object.Add(BuildBag(new(x, Radius + layer * layerHeight), angle: 67 * Object.Children.Count));
        }
    }

    SceneObject BuildBag(Vector2 position, float angle) => new("bag", position, angle)
    {
        new Body { Mass = Mass, Drag = 0.5f, SpinDrag = 1 }, new RestartableBody(), new Collider(Shape.Circle(Radius)), new CollisionImpulseMod { Modifier = 0.1f }, new SpriteVisual { Sprite = Picture, Order = -45 },
    };

    [Template("Prefabs/LevelObjects/RubbishHeap")]
    static SceneObject BuildRubbishHeap() => new("RubbishHeap") { new SoftHeap { Picture = Assets.Get<Sprite>("Props/scrapyard#bag")! } };

    [Template("Prefabs/LevelObjects/SackHeap")]
    static SceneObject BuildSackHeap() => new("SackHeap") { new SoftHeap { Picture = Assets.Get<Sprite>("Props/granary#sack")!, Layers = 1 } };

    [Template("Prefabs/LevelObjects/CushionHeap")]
    static SceneObject BuildCushionHeap() => new("CushionHeap") { new SoftHeap { Picture = Assets.Get<Sprite>("Props/palace#cushion")!, Layers = 1 } };

    [Template("Prefabs/LevelObjects/BaleHeap")]
    static SceneObject BuildBaleHeap() => new("BaleHeap") { new SoftHeap { Picture = Assets.Get<Sprite>("Props/bowling#bale")!, Layers = 2, Mass = 0.4f } };
}
