namespace Mirevale.LevelObjects;

/// <summary>The front of a house that goes down out of sight. Its origin is the upper left corner, on which a roof of ground is laid.</summary>
public class House : Component
{
    const float WindowWidth = 4, Height = 18;

    public SpriteVisual Front;
    public SceneObject RightPost;
    public Collider Walls;

    /// <summary>Side by side: they make the house as wide as it is.</summary>
    public int Windows
    {
        get;
        set
        {
            field = value;
            float width = value * WindowWidth;
            Front.Size = new(width, Height);
            RightPost.LocalPosition = new(width, 0);
            Walls.Shape = Shape.Box(width, Height, new(width / 2, -Height / 2));
        }
    }

    [Template("Prefabs/LevelObjects/House")]
    static SceneObject Build()
    {
        var house = new House { Front = Picture("wall", -72), RightPost = Post(), Walls = new(Shape.Box(1, 1)) };
        house.Windows = 4;
        return new("House", layer: "ground") { house, house.Walls, house.Front, Post(), house.RightPost };
    }

    static SceneObject Post()
    {
        SpriteVisual picture = Picture("post", -71);
        picture.Size = new(0.6f, Height);
        return new("post") { picture };
    }

    static SpriteVisual Picture(string name, int order) =>
        new() { Sprite = Assets.Get<Sprite>("Props/houses#" + name), Mode = SpriteMode.Tiled, Order = order };
}
