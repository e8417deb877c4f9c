namespace Mirevale.Online.CloudSaves;

/// <summary>What the game is currently doing with the cloud save.</summary>
public enum CloudSaveState
{
    None = 0,
    Pulling = 1,
    Pushing = 2,
}
