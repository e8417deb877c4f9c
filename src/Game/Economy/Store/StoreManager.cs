namespace Mirevale.Economy.Store;

[NotBuilt]
public class StoreManager : Component
{
    public static StoreManager inst;

    public void Init() => inst = this;

    public void Tick()
    {
    }

    /// <summary>Tells the player himself if it is not.</summary>
    public Task<bool> ReadyToOpen() => Task.FromResult(false);
}
