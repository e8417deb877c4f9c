namespace Mirevale.Services;

[NotBuilt]
public abstract class VideoReplayManager : Component
{
    public virtual void Init()
    {
    }

    public virtual void Reset()
    {
    }
}
