namespace Mirevale.Data.Streaming;

[NotBuilt]
public class StreamingAssetsHelper : Component
{
    public Task Init() => Task.CompletedTask;

    public void SlowTick()
    {
    }
}
