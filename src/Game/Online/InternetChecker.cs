namespace Mirevale.Online;

[NotBuilt]
public class InternetChecker : Component
{
    public static InternetChecker Inst;

    public MReactiveProperty<bool> IsConnected { get; } = new(false);

    public void Init() => Inst = this;
}
