namespace Mirevale.LevelObjects.Buildings;

/// <summary>A steel beam of any size. Its flanges are as thick as the sprite's borders.</summary>
public class Beam : Component
{
    public SpriteVisual SpriteRend;
    public Collider TopCollider, BottomCollider, MiddleCollider;
    public float MiddleWidth = 0.5f;   // metres; width of the collider between the flanges

    /// <summary>Updates the colliders. Call this after changing the sprite's size.</summary>
    public void Refresh()
    {
        Vector2 size = SpriteRend.Size;
        (float bottomBorder, float topBorder) = (SpriteRend.Sprite!.Border.Y / Sprite.UnitsPerMetre, SpriteRend.Sprite.Border.W / Sprite.UnitsPerMetre);
        MiddleCollider.Shape = Shape.Box(MiddleWidth, size.Y);
        TopCollider.Shape = Shape.Box(size.X, topBorder, new(0, (size.Y - topBorder) / 2));
        BottomCollider.Shape = Shape.Box(size.X, bottomBorder, new(0, (bottomBorder - size.Y) / 2));
    }

    protected override void OnStarted() => Refresh();
}
