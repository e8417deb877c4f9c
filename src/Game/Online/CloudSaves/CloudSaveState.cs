namespace Mirevale.Online.CloudSaves;

/// <summary>Whether the game is currently syncing the cloud save.</summary>
public enum CloudSaveState
{
    None = 0,
    Pulling = 1,
    Pushing = 2,
}
