using Mirevale.Gameplay.Worlds;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>The front of a house. Levels add terrain as a roof. The origin is the upper left corner.</summary>
public class House : Component
{
    const float WindowWidth = 4, StoreyHeight = 3.6f, PostWidth = 0.6f, PileHeight = 6;

    public int Windows = 4, Storeys = 2;   // windows per storey; the house is sized to fit
    public bool HasPiles = true;   // for houses in water
    public SpriteVisual Front;   // tiled, with one window per tile
    public Collider Walls;

    protected override void OnCreated()
    {
        var size = new Vector2(Windows * WindowWidth, Storeys * StoreyHeight);
        Front.Size = size;
        Walls.Shape = Shape.Box(size.X, size.Y, new(size.X / 2, -size.Y / 2));
        foreach (float x in new[] { 0, size.X })
            Object.Add(new SceneObject("post", position: new(x, 0)) { CreateTiledPicture("Props/houses#post", -71, new(PostWidth, size.Y)), new DaylightTint() });
        if (HasPiles)
            Object.Add(new SceneObject("piles", position: new(0, -size.Y)) { CreateTiledPicture("Props/houses#piles", -73, new(size.X, PileHeight)), new DaylightTint() });
    }

    [Template("Prefabs/LevelObjects/House")]
    static SceneObject Build()
    {
        var house = new House { Front = CreateTiledPicture("Props/houses#wall", -72, Vector2.One), Walls = new(Shape.Box(1, 1)) };
        return new("House", layer: "ground") { house.Walls, house.Front, house, new DaylightTint() };
    }
}
