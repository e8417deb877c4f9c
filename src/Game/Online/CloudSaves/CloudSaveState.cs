namespace Mirevale.Online.CloudSaves;

public enum CloudSaveState
{
    None = 0,
    Pulling = 1,
    Pushing = 2,
}
