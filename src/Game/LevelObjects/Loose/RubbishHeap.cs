using Mirevale.Core.Bodies;

namespace Mirevale.LevelObjects.Loose;

/// <summary>Bags of rubbish, into which one falls softly. Its origin is the ground under its left end.</summary>
public class RubbishHeap : Component
{
    const int Layers = 3;
    const float Radius = 0.45f;

    public float Width = 6;

    /// <summary>Each bag lies in the dent between two others.</summary>
    protected override void OnCreated()
    {
        float layerHeight = Radius * MathF.Sqrt(3);
        for (int layer = 0; layer < Layers; layer++)
            for (float x = Radius * (1 + layer); x < Width - Radius * layer; x += 2 * Radius)
                Object.Add(Bag(new(x, Radius + layer * layerHeight), turn: 67 * Object.Children.Count));
    }

    static SceneObject Bag(Vector2 at, float turn) => new("bag", at, turn)
    {
        new Body { Mass = 2, Drag = 0.5f, SpinDrag = 1 }, new StartsOver(), new Collider(Shape.Circle(Radius)), new CollisionImpulseMod { Modifier = 0.1f }, LevelParts.Picture("Props/scrapyard#bag", -45),
    };

    [Template("Prefabs/LevelObjects/RubbishHeap")]
    static SceneObject Build() => new("RubbishHeap") { new RubbishHeap() };
}
