namespace Mirevale.Economy.Store;

/// <summary>How far the game is in asking the server for the daily steps.</summary>
public enum StoreConfigState
{
    None = 0,
    Fetching = 1,
    Ready = 2,
}
