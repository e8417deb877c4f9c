namespace Mirevale.Online.SignIn;

public class EnterUsernameScreenData : IContainerData
{
    /// <summary>Called when the screen closes, even if the player hasn't chosen a name.</summary>
    public Action? OnClose;
}
