using Microsoft.AspNetCore.Authentication;
using Mirevale.Server.House;

namespace Mirevale.Server.Players;

/// <summary>Who brings a token of this server is the player that it names, while his session lasts.</summary>
sealed class Sessions(Tokens tokens, Epochs epochs) : IAuthenticationHandler
{
    const string Before = "Bearer ";

    HttpContext _http;

    public Task InitializeAsync(AuthenticationScheme scheme, HttpContext http)
    {
        _http = http;
        return Task.CompletedTask;
    }

    public async Task<AuthenticateResult> AuthenticateAsync()
    {
        string header = _http.Request.Headers.Authorization.ToString();
        if (!header.StartsWith(Before, StringComparison.OrdinalIgnoreCase))
            return AuthenticateResult.NoResult();
        return await tokens.ReadPlayer(header[Before.Length..]) is { } player && epochs.Check(player, _http.Response)
            ? AuthenticateResult.Success(new(player, nameof(Sessions)))
            : AuthenticateResult.Fail("The session has ended.");
    }

    public Task ChallengeAsync(AuthenticationProperties? _) => Answer(StatusCodes.Status401Unauthorized);

    public Task ForbidAsync(AuthenticationProperties? _) => Answer(StatusCodes.Status403Forbidden);

    Task Answer(int status)
    {
        _http.Response.StatusCode = status;
        return Task.CompletedTask;
    }
}
