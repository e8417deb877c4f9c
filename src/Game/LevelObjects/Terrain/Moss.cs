using Mirevale.Core.Bodies;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Terrain;

/// <summary>A cushion on which one lands softly. Its origin is the ground under its left end.</summary>
public class Moss : Component
{
    /// <summary>So thin, and its ends so flat, that no foot gets caught on them.</summary>
    const float Thickness = 0.04f, EndLength = 1, PictureHeight = 0.46f;

    /// <summary>In metres.</summary>
    public float Length = 4;
    public SpriteVisual Picture;
    public Collider Cushion;

    protected override void OnCreated()
    {
        Picture.Size = new(Length, PictureHeight);
        Cushion.Shape = Shape.Solid([new(0, 0), new(EndLength, Thickness), new(Length - EndLength, Thickness), new(Length, 0)]);
    }

    [Template("Prefabs/LevelObjects/Moss")]
    static SceneObject Build()
    {
        var moss = new Moss { Picture = LevelParts.TiledPicture("Props/moss", -49, Vector2.One), Cushion = new(Shape.Box(1, 1)) };
        return new("Moss", layer: "ground") { moss, moss.Picture, moss.Cushion, new CollisionImpulseMod { Modifier = 0.1f } };
    }
}
