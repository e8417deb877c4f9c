namespace Mirevale.Economy.Store;

/// <summary>The state of the request for the store's configuration.</summary>
public enum StoreConfigState
{
    None = 0,
    Fetching = 1,
    Ready = 2,
}
