using Mirevale.Online.Api;

namespace Mirevale.Online.SignIn;

public class LoginScreenData : IContainerData
{
    /// <summary>Called exactly once, with the server's response or an empty one if the player closes the screen.</summary>
    public Action<Response<AuthResponse>>? LoginEvent;
    public string GetAccessToText = "";   // what the player needs an account for
}
