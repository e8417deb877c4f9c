namespace Mirevale.Online.SignIn;

/// <summary>Shows who the player is on this server.</summary>
public class AccountScreenData : IContainerData
{
    public Action? OnClose;
}
