using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>A jetty on posts in the water. The origin is the left end of the planks.</summary>
public class Jetty : Component
{
    const float Thickness = 0.4f, PostSpacing = 3;

    public float Length = 6, PostLength = 6;   // metres
    public SpriteVisual Planks;
    public Collider Floor;

    protected override void OnCreated()
    {
        Planks.Size = new(Length, Thickness);
        Floor.Shape = Shape.Box(Length, Thickness, new(Length / 2, -Thickness / 2));
        for (float x = Length - 0.5f; x > 0; x -= PostSpacing)
            Object.Add(new SceneObject("post", position: new(x, 0)) { CreateTiledPicture("Props/jetty#post", -62, new(0.4f, PostLength)) });
    }

    [Template("Prefabs/LevelObjects/Jetty")]
    static SceneObject Build()
    {
        var jetty = new Jetty { Planks = CreateTiledPicture("Props/jetty#planks", -61, Vector2.One), Floor = new(Shape.Box(1, Thickness)) };
        return new("Jetty", layer: "ground") { jetty, jetty.Planks, jetty.Floor };
    }
}
