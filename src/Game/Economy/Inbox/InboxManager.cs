namespace Mirevale.Economy.Inbox;

[NotBuilt]
public class InboxManager : Component
{
    public static InboxManager Inst;

    public void Init() => Inst = this;
}
