using Mirevale.Online.Api;

namespace Mirevale.Online.SignIn;

/// <summary>What came of one way to sign in. If neither is true, it has failed.</summary>
public record LoginControllerResult
{
    public bool LoggedIn { get; init; }

    /// <summary>The player went back, or his system did for him.</summary>
    public bool Closed { get; init; }

    /// <summary>What the server says to who has logged in.</summary>
    public Response<AuthResponse> Auth { get; init; }
}
