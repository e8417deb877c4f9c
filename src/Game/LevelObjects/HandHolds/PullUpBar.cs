namespace Mirevale.LevelObjects.HandHolds;

/// <summary>A bar on a post of any height.</summary>
public class PullUpBar : Component
{
    public float height = 3;

    /// <summary>From the post's upper end to the bar's middle.</summary>
    public float colliderYOffset = 0.1f;

    /// <summary>Off, only hands notice the bar.</summary>
    public bool enableBarCollider;

    /// <summary>Post and bar, of which only the part between its borders grows.</summary>
    public SpriteVisual spriteRend;
    public Collider grabCollider;

    /// <summary>After the height has changed.</summary>
    public void Refresh()
    {
        (float below, float above) = (spriteRend.Sprite!.Border.Y / Sprite.UnitsPerMetre, spriteRend.Sprite.Border.W / Sprite.UnitsPerMetre);
        float scale = Object.WorldScale.Y;
        grabCollider.Object.LocalPosition = new(0, below + (height + colliderYOffset) / scale);
        spriteRend.Size = spriteRend.Size with { Y = above + height / scale + below };
    }

    protected override void OnCreated()
    {
        grabCollider.IsTrigger = !enableBarCollider;
        Refresh();
    }
}
