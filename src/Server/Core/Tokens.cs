using System.Security.Claims;
using System.Security.Cryptography;
using System.Text;
using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Tokens;

namespace Mirevale.Server.Core;

/// <summary>Issues and verifies signed tokens. One kind identifies a player in later calls, the other grants access to a single file.</summary>
public sealed class Tokens(ServerFolder folder, TimeProvider time)
{
    const string PlayerAudience = "player", FileAudience = "file";

    static readonly TimeSpan PlayerTokenLifetime = TimeSpan.FromDays(365);   // long because games can't renew their tokens

    static readonly TimeSpan FileTokenLifetime = TimeSpan.FromMinutes(10);

    readonly JsonWebTokenHandler _handler = new() { MapInboundClaims = false };
    readonly SigningCredentials _signingCredentials = new(new SymmetricSecurityKey(folder.Key), SecurityAlgorithms.HmacSha256);

    /// <summary>Adds a token for the player to the response to a successful sign-in.</summary>
    public T IssueTo<T>(T response, int player, RoleType role, int epoch = 0) where T : AuthResponse
    {
        response.ExpiresAtUtc = (time.GetUtcNow() + PlayerTokenLifetime).UtcDateTime;
        response.Token = CreateToken(PlayerAudience, response.ExpiresAtUtc, new() { [CallerClaims.PlayerClaim] = $"{player}", [CallerClaims.RoleClaim] = $"{(int)role}", [CallerClaims.EpochClaim] = $"{epoch}" });
        return response;
    }

    /// <summary>Creates a token for a file. For ten minutes, anyone with the token can access the file.</summary>
    public string CreateFileToken(Dictionary<string, object> claims) => CreateToken(FileAudience, (time.GetUtcNow() + FileTokenLifetime).UtcDateTime, claims);

    /// <summary>Returns the claims of a file token, or null if the token is invalid or has expired.</summary>
    public async Task<IDictionary<string, object>?> ReadFileToken(string? token) => (await Validate(token, FileAudience))?.Claims;

    public async Task<ClaimsPrincipal?> ReadPlayerToken(string token) => await Validate(token, PlayerAudience) is { } known ? new(known.ClaimsIdentity) : null;

    /// <summary>Hashes values the server must recognise but never reveal, such as email addresses, devices and codes.</summary>
    public byte[] Hash(string text) => HMACSHA256.HashData(folder.Key, Encoding.UTF8.GetBytes(text));

    string CreateToken(string audience, DateTime expires, Dictionary<string, object> claims) =>
        _handler.CreateToken(new SecurityTokenDescriptor { Audience = audience, Claims = claims, Expires = expires, SigningCredentials = _signingCredentials });

    async Task<TokenValidationResult?> Validate(string? token, string audience) => await _handler.ValidateTokenAsync(token, new TokenValidationParameters
    {
        IssuerSigningKey = _signingCredentials.Key,
        ValidAlgorithms = [SecurityAlgorithms.HmacSha256],
        ValidAudience = audience,
        ValidateIssuer = false,
        LifetimeValidator = (_, expires, _, _) => expires > time.GetUtcNow().UtcDateTime,   // ignores when the token was issued, because the host's clock may have been ahead at the time
    }) is { IsValid: true } result ? result : null;
}
