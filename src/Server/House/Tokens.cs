using System.Security.Claims;
using System.Security.Cryptography;
using System.Text;
using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Tokens;

namespace Mirevale.Server.House;

/// <summary>What the server has signed it knows again: by a token a player in all later calls, by an address the file that was meant for him.</summary>
public sealed class Tokens(ServerFolder folder, TimeProvider time)
{
    const string ForPlayers = "player", ForFiles = "file";

    /// <summary>A game can't renew its token.</summary>
    static readonly TimeSpan Life = TimeSpan.FromDays(365);

    static readonly TimeSpan FileLife = TimeSpan.FromMinutes(10);

    readonly JsonWebTokenHandler _handler = new() { MapInboundClaims = false };
    readonly SigningCredentials _signature = new(new SymmetricSecurityKey(folder.Key), SecurityAlgorithms.HmacSha256);

    /// <summary>Fills in what a successful login answers.</summary>
    public T Give<T>(T answer, int player, RoleType role, int epoch = 0) where T : AuthResponse
    {
        answer.ExpiresAtUtc = (time.GetUtcNow() + Life).UtcDateTime;
        answer.Token = Sign(ForPlayers, answer.ExpiresAtUtc, new() { [Caller.PlayerClaim] = $"{player}", [Caller.RoleClaim] = $"{(int)role}", [Caller.EpochClaim] = $"{epoch}" });
        return answer;
    }

    /// <summary>For ten minutes, and for whoever has it.</summary>
    public string SignFile(Dictionary<string, object> file) => Sign(ForFiles, (time.GetUtcNow() + FileLife).UtcDateTime, file);

    /// <summary>What was signed; null if it wasn't, or is too old.</summary>
    public async Task<IDictionary<string, object>?> ReadFile(string? token) => (await Read(token, ForFiles))?.Claims;

    public async Task<ClaimsPrincipal?> ReadPlayer(string token) => await Read(token, ForPlayers) is { } known ? new(known.ClaimsIdentity) : null;

    /// <summary>Of what must be found again but not read: addresses, devices, codes.</summary>
    public byte[] Hash(string text) => HMACSHA256.HashData(folder.Key, Encoding.UTF8.GetBytes(text));

    string Sign(string audience, DateTime expires, Dictionary<string, object> claims) =>
        _handler.CreateToken(new SecurityTokenDescriptor { Audience = audience, Claims = claims, Expires = expires, SigningCredentials = _signature });

    async Task<TokenValidationResult?> Read(string? token, string audience) => await _handler.ValidateTokenAsync(token, new TokenValidationParameters
    {
        IssuerSigningKey = _signature.Key,
        ValidAlgorithms = [SecurityAlgorithms.HmacSha256],
        ValidAudience = audience,
        ValidateIssuer = false,
    }) is { IsValid: true } result ? result : null;
}
