using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay;

/// <summary>The outcome of a level, for the end screen.</summary>
public class GameEndData
{
    public LevelInfo? LevelInfo;

    /// <summary>The level's rewards, before they are multiplied according to the number of stars.</summary>
    public List<Reward> Rewards = [];

    /// <summary>Whether to end the level without opening the end screen, e.g. because it's already open.</summary>
    public bool GameEndScreenIsShown;

    public List<LevelStarType> Stars = [];
    public GameFailure Failure;

    /// <summary>Whether to delay the end screen so the player can see what happened.</summary>
    public bool UseDelay = true;
    public float CompleteTime;   // seconds since the player started, real time
    public float Health;   // fraction of the maximum, 0 to 1
    public int Kills;
}
