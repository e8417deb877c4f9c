namespace Mirevale.Economy.Inbox;

[NotBuilt]
public class NewsManager : Component
{
    public static NewsManager Inst;

    public Task Init()
    {
        Inst = this;
        return Task.CompletedTask;
    }
}
