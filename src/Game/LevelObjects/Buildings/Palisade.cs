using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>Pointed logs, as high as three men. Whoever is dragged over them slides off. Its origin is the ground under its middle.</summary>
static class Palisade
{
    const float Width = 4.4f, Height = 6.9f, Shoulder = 0.5f;

    [Template("Prefabs/LevelObjects/Palisade")]
    static SceneObject Build() => new("Palisade", layer: "ground")
    {
        new SceneObject("left", at: new(-Width / 4, 0)) { Picture("Props/camp#palisade", -61) },
        new SceneObject("right", at: new(Width / 4, 0)) { Picture("Props/camp#palisade", -61) },
        new Collider(Shape.Solid([new(-Width / 2, -4), new(-Width / 2, Height - Shoulder), new(-Width / 4, Height), new(Width / 4, Height), new(Width / 2, Height - Shoulder), new(Width / 2, -4)])) { Surface = Slippery },
    };
}
