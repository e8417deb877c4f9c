using Mirevale.Core.Bodies;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Terrain;

/// <summary>A cushion of moss that softens falls. The origin is on the ground at its left end.</summary>
public class Moss : Component
{
    const float Thickness = 0.04f,   // metres; thin enough that feet don't catch on it
        EndLength = 1,   // metres from each end to where the moss reaches its full thickness
        PictureHeight = 0.46f;   // metres

    public float Length = 4;   // metres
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
        var moss = new Moss { Picture = LevelParts.CreateTiledPicture("Props/moss", -49, Vector2.One), Cushion = new(Shape.Box(1, 1)) };
        return new("Moss", layer: "ground") { moss, moss.Picture, moss.Cushion, new CollisionImpulseMod { Modifier = 0.1f } };
    }
}
