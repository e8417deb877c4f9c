namespace Mirevale.Hud;

/// <summary>What the player sees over a running level.</summary>
[NotBuilt]
public class GameplayUI : Component
{
    public static GameplayUI? inst;

    /// <summary>Reddens the edges of the screen; 1 is as red as it gets.</summary>
    public void AddBloodScreen(float amount)
    {
    }
}
