using Mirevale.Online.Api;

namespace Mirevale.Online.SignIn;

/// <summary>Asks the player to sign in.</summary>
public class LoginScreenData : IContainerData
{
    /// <summary>Told once: what the server says, or an empty failure if he closes the screen.</summary>
    public Action<Response<AuthResponse>>? LoginEvent;

    /// <summary>What he gets for it.</summary>
    public string GetAccessToText = "";
}
