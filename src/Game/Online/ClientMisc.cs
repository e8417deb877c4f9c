namespace Mirevale.Online;

[NotBuilt]
public class ClientMisc
{
    public static ClientMisc Inst;

    public ClientMisc() => Inst = this;
}
