using Mirevale.Online.Api;

namespace Mirevale.Online.SignIn;

/// <summary>The result of an attempt to sign in. If both flags are false, the attempt failed.</summary>
public record LoginControllerResult
{
    public bool LoggedIn { get; init; }

    /// <summary>Whether the player or the system cancelled the attempt.</summary>
    public bool Closed { get; init; }

    /// <summary>The server's response to a successful login.</summary>
    public Response<AuthResponse> Auth { get; init; }
}
