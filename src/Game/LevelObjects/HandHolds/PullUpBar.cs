namespace Mirevale.LevelObjects.HandHolds;

/// <summary>A pull-up bar on a post of any height.</summary>
public class PullUpBar : Component
{
    public float height = 3;
    public float colliderYOffset = 0.1f;   // metres from the top of the post to the centre of the bar
    public bool enableBarCollider;   // if off, figures can grab the bar but don't collide with it
    public SpriteVisual spriteRend;   // post and bar in one; only the part between the sprite's borders stretches
    public Collider grabCollider;

    /// <summary>Updates the sprite and the collider. Call this after changing the height.</summary>
    public void Refresh()
    {
        (float bottomBorder, float topBorder) = (spriteRend.Sprite!.Border.Y / Sprite.UnitsPerMetre, spriteRend.Sprite.Border.W / Sprite.UnitsPerMetre);
        float scale = Object.WorldScale.Y;
        grabCollider.Object.LocalPosition = new(0, bottomBorder + (height + colliderYOffset) / scale);
        spriteRend.Size = spriteRend.Size with { Y = topBorder + height / scale + bottomBorder };
    }

    protected override void OnCreated()
    {
        grabCollider.IsTrigger = !enableBarCollider;
        Refresh();
    }
}
