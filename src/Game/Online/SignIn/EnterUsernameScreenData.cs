namespace Mirevale.Online.SignIn;

public class EnterUsernameScreenData : IContainerData
{
    /// <summary>Called even if the player hasn't chosen a name.</summary>
    public Action? OnClose;
}
