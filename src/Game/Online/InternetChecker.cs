namespace Mirevale.Online;

[NotBuilt]
public class InternetChecker : Component
{
    public static InternetChecker Inst;

    public bool IsConnected => false;

    public void Init() => Inst = this;
}
