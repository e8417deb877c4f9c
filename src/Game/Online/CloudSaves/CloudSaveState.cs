namespace Mirevale.Online.CloudSaves;

/// <summary>What the game is doing with the cloud's save.</summary>
public enum CloudSaveState
{
    None = 0,
    Pulling = 1,
    Pushing = 2,
}
