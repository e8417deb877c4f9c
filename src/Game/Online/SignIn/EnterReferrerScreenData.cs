namespace Mirevale.Online.SignIn;

public class EnterReferrerScreenData : IContainerData
{
    public Action? OnClose;
}
