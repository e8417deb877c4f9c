using Mirevale.Core.Bodies;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>A solid wall of any size with a tiled sprite. The origin is the upper left corner.</summary>
public class Wall : Component
{
    const float OutlineWidth = 0.08f;

    public Vector2 Size = new(4, 4);
    public SpriteVisual Front;
    public Collider Collider;

    protected override void OnCreated()
    {
        Front.Size = Size;
        Vector2 lowerLeft = new(0, -Size.Y), upperRight = new(Size.X, 0);
        Collider.Shape = Shape.Box(Size.X, Size.Y, (lowerLeft + upperRight) / 2);
        Object.Add(new LineVisual { Points = [lowerLeft, new(0, 0), upperRight, new(Size.X, -Size.Y)], Closed = true, Width = OutlineWidth, Color = Palette.Ink, Order = Front.Order + 1 });
    }

    [Template("Prefabs/LevelObjects/PressedCars")]
    static SceneObject BuildPressedCars() => Build("Props/scrapyard#cars");

    [Template("Prefabs/LevelObjects/PlankWall")]
    static SceneObject BuildPlankWall() => Build("Props/granary#wall");

    /// <summary>Creates a sooty chimney wall. Its surface is slippery, so figures flying up the chimney don't get stuck.</summary>
    [Template("Prefabs/LevelObjects/ChimneyWall")]
    static SceneObject BuildChimneyWall()
    {
        SceneObject wall = Build("Props/chimney#bricks");
        wall.Get<Collider>()!.Surface = SlipperySurface;
        return wall;
    }

    [Template("Prefabs/LevelObjects/StoneWall")]
    static SceneObject BuildStoneWall() => Build("Props/castle#stones");

    [Template("Prefabs/LevelObjects/Boards")]
    static SceneObject BuildBoards() => Build("Props/chimney#boards");

    /// <summary>Creates a bed of hay for soft landings.</summary>
    [Template("Prefabs/LevelObjects/HayBed")]
    static SceneObject BuildHayBed()
    {
        SceneObject bed = Build("Props/hay");
        bed.Add(new CollisionImpulseMod { Modifier = 0.1f });
        return bed;
    }

    static SceneObject Build(string picture)
    {
        var wall = new Wall { Front = CreateTiledPicture(picture, -58, Vector2.One), Collider = new(Shape.Box(1, 1)) };
        return new(wall.GetType().Name, layer: "ground") { wall, wall.Front, wall.Collider };
    }
}
