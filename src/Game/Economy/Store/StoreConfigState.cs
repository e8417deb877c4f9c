namespace Mirevale.Economy.Store;

/// <summary>The loading state of the store's configuration.</summary>
public enum StoreConfigState
{
    None = 0,
    Fetching = 1,
    Ready = 2,
}
