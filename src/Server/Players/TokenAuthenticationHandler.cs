using Microsoft.AspNetCore.Authentication;
using Mirevale.Server.Core;

namespace Mirevale.Server.Players;

/// <summary>Authenticates players with the token in the request, provided their session is still valid.</summary>
sealed class TokenAuthenticationHandler(Tokens tokens, SessionValidator validator) : IAuthenticationHandler
{
    const string BearerPrefix = "Bearer ";

    HttpContext _http;

    public Task InitializeAsync(AuthenticationScheme scheme, HttpContext http)
    {
        _http = http;
        return Task.CompletedTask;
    }

    public async Task<AuthenticateResult> AuthenticateAsync()
    {
        string header = _http.Request.Headers.Authorization.ToString();
        if (!header.StartsWith(BearerPrefix, StringComparison.OrdinalIgnoreCase))
            return AuthenticateResult.NoResult();
        return await tokens.ReadPlayerToken(header[BearerPrefix.Length..]) is { } player && validator.IsValid(player, _http.Response)
            ? AuthenticateResult.Success(new(player, nameof(TokenAuthenticationHandler)))
            : AuthenticateResult.Fail("The session has ended.");
    }

    public Task ChallengeAsync(AuthenticationProperties? _) => SetStatus(StatusCodes.Status401Unauthorized);

    public Task ForbidAsync(AuthenticationProperties? _) => SetStatus(StatusCodes.Status403Forbidden);

    Task SetStatus(int status)
    {
        _http.Response.StatusCode = status;
        return Task.CompletedTask;
    }
}
