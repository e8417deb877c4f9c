namespace Mirevale.Online.SignIn;

public class AccountScreenData : IContainerData
{
    public Action? OnClose;
}
