namespace Mirevale.Online.SignIn;

/// <summary>Asks a player who has no name for one.</summary>
public class EnterUsernameScreenData : IContainerData
{
    /// <summary>Whether he has chosen one or not. On another's server the friend's screen comes in between.</summary>
    public Action? OnClose;
}
