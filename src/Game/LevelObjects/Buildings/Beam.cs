namespace Mirevale.LevelObjects.Buildings;

/// <summary>A girder of any size: a web between two flanges, which are as thick as the borders of its picture.</summary>
public class Beam : Component
{
    public SpriteVisual SpriteRend;
    public Collider TopCollider, BottomCollider, MiddleCollider;

    /// <summary>How thick its web is.</summary>
    public float MiddleWidth = 0.5f;

    /// <summary>To be called after any change of the picture's size.</summary>
    public void Refresh()
    {
        Vector2 size = SpriteRend.Size;
        (float below, float above) = (SpriteRend.Sprite!.Border.Y / Sprite.UnitsPerMetre, SpriteRend.Sprite.Border.W / Sprite.UnitsPerMetre);
        MiddleCollider.Shape = Shape.Box(MiddleWidth, size.Y);
        TopCollider.Shape = Shape.Box(size.X, above, new(0, (size.Y - above) / 2));
        BottomCollider.Shape = Shape.Box(size.X, below, new(0, (below - size.Y) / 2));
    }

    protected override void OnStarted() => Refresh();
}
