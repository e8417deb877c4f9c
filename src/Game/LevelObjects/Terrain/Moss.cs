using Mirevale.Core.Bodies;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Terrain;

/// <summary>A cushion on which one lands softly. Its origin is the ground under its left end.</summary>
public class Moss : Component
{
    /// <summary>So thin that one walks on to it.</summary>
    const float Thickness = 0.08f, PictureHeight = 0.46f;

    /// <summary>In metres.</summary>
    public float Length = 4;
    public SpriteVisual Picture;
    public Collider Cushion;

    protected override void OnCreated()
    {
        Picture.Size = new(Length, PictureHeight);
        Cushion.Shape = Shape.Capsule(Thickness, Length, new(Length / 2, 0), turn: 90);
    }

    [Template("Prefabs/LevelObjects/Moss")]
    static SceneObject Build()
    {
        var moss = new Moss { Picture = LevelParts.Tiles("Props/moss", -49, Vector2.One), Cushion = new(Shape.Box(1, 1)) };
        return new("Moss", layer: "ground") { moss, moss.Picture, moss.Cushion, new CollisionImpulseMod { Modifier = 0.1f } };
    }
}
