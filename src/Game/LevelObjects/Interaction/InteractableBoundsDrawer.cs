namespace Mirevale.LevelObjects.Interaction;

/// <summary>Draws a frame around an object the player can use.</summary>
public class InteractableBoundsDrawer : PoolObject
{
    public SpriteVisual spriteRend;

    public void Draw(Box bounds)
    {
        Object.Position = bounds.Center;
        spriteRend.Size = bounds.Size / Object.Scale;
    }
}
