using System.Security.Claims;
using System.Security.Cryptography;
using System.Text;
using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Tokens;

namespace Mirevale.Server.House;

/// <summary>What the server has signed it knows again: by a token a player in all later calls, by an address the file that was meant for him.</summary>
public sealed class Tokens(ServerFolder folder, TimeProvider time)
{
    const string PlayerAudience = "player", FileAudience = "file";

    /// <summary>A game can't renew its token.</summary>
    static readonly TimeSpan PlayerTokenLifetime = TimeSpan.FromDays(365);

    static readonly TimeSpan FileTokenLifetime = TimeSpan.FromMinutes(10);

    readonly JsonWebTokenHandler _handler = new() { MapInboundClaims = false };
    readonly SigningCredentials _signingCredentials = new(new SymmetricSecurityKey(folder.Key), SecurityAlgorithms.HmacSha256);

    /// <summary>Fills in what a successful login answers.</summary>
    public T IssueTo<T>(T response, int player, RoleType role, int epoch = 0) where T : AuthResponse
    {
        response.ExpiresAtUtc = (time.GetUtcNow() + PlayerTokenLifetime).UtcDateTime;
        response.Token = CreateToken(PlayerAudience, response.ExpiresAtUtc, new() { [CallerClaims.PlayerClaim] = $"{player}", [CallerClaims.RoleClaim] = $"{(int)role}", [CallerClaims.EpochClaim] = $"{epoch}" });
        return response;
    }

    /// <summary>For ten minutes, and for whoever has it.</summary>
    public string CreateFileToken(Dictionary<string, object> claims) => CreateToken(FileAudience, (time.GetUtcNow() + FileTokenLifetime).UtcDateTime, claims);

    /// <summary>What was signed; null if it wasn't, or is too old.</summary>
    public async Task<IDictionary<string, object>?> ReadFileToken(string? token) => (await Validate(token, FileAudience))?.Claims;

    public async Task<ClaimsPrincipal?> ReadPlayerToken(string token) => await Validate(token, PlayerAudience) is { } known ? new(known.ClaimsIdentity) : null;

    /// <summary>Of what must be found again but not read: addresses, devices, codes.</summary>
    public byte[] Hash(string text) => HMACSHA256.HashData(folder.Key, Encoding.UTF8.GetBytes(text));

    string CreateToken(string audience, DateTime expires, Dictionary<string, object> claims) =>
        _handler.CreateToken(new SecurityTokenDescriptor { Audience = audience, Claims = claims, Expires = expires, SigningCredentials = _signingCredentials });

    async Task<TokenValidationResult?> Validate(string? token, string audience) => await _handler.ValidateTokenAsync(token, new TokenValidationParameters
    {
        IssuerSigningKey = _signingCredentials.Key,
        ValidAlgorithms = [SecurityAlgorithms.HmacSha256],
        ValidAudience = audience,
        ValidateIssuer = false,
    }) is { IsValid: true } result ? result : null;
}
