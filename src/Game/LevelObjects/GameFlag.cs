namespace Mirevale.LevelObjects;

/// <summary>A flag that the player must touch to win.</summary>
[NotBuilt]
public class GameFlag : Component
{
    /// <summary>Set at the touch; the level hears of it a moment later.</summary>
    public bool IsActivated { get; set; }
}
