using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>Creates a tall palisade. Its surface is slippery, so figures dragged over it don't get stuck.</summary>
static class Palisade
{
    const float Width = 4.4f, Height = 6.9f, SlopeHeight = 0.5f;

    [Template("Prefabs/LevelObjects/Palisade")]
    static SceneObject Build() => new("Palisade", layer: "ground")
    {
        new SceneObject("left", position: new(-Width / 4, 0)) { CreatePicture("Props/camp#palisade", -61) },
        new SceneObject("right", position: new(Width / 4, 0)) { CreatePicture("Props/camp#palisade", -61) },
        new Collider(Shape.Solid([new(-Width / 2, -4), new(-Width / 2, Height - SlopeHeight), new(-Width / 4, Height), new(Width / 4, Height), new(Width / 2, Height - SlopeHeight), new(Width / 2, -4)])) { Surface = SlipperySurface },
    };
}
