namespace Mirevale.DevTools;

/// <summary>The cheats of the running level.</summary>
[NotBuilt]
public class CheatsController : Component
{
    public static CheatsController? Inst;

    /// <summary>Draws a box in this frame, if the player looks at hit boxes.</summary>
    public void AddEspBounds(Box bounds, Color color)
    {
    }
}
