namespace Mirevale.Online.SignIn;

/// <summary>Asks a new player which friend has sent him.</summary>
public class EnterReferrerScreenData : IContainerData
{
    public Action? OnClose;
}
