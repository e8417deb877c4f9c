using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay;

/// <summary>What the end of a level tells the end screen.</summary>
public class GameEndData
{
    public LevelInfo? LevelInfo;

    /// <summary>Shown on the win screen; stars make them more.</summary>
    public List<Reward> Rewards = [];

    /// <summary>The end screen is open already.</summary>
    public bool GameEndScreenIsShown;

    public List<LevelStarType> Stars = [];
    public GameFailure Failure;

    /// <summary>Leaves the player a moment to see how it ended.</summary>
    public bool UseDelay = true;

    /// <summary>In real seconds from the start of play.</summary>
    public float CompleteTime;

    /// <summary>The share that the player has kept.</summary>
    public float Health;
    public int Kills;
}
