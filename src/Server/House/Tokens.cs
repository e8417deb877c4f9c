using System.Globalization;
using System.Security.Claims;
using Microsoft.AspNetCore.Authentication.JwtBearer;
using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Tokens;

namespace Mirevale.Server.House;

/// <summary>By its token a player is known in all later calls.</summary>
public sealed class Tokens(ServerFolder folder, TimeProvider time)
{
    const string PlayerClaim = "sub", RoleClaim = "role";

    /// <summary>A game can't renew its token.</summary>
    static readonly TimeSpan Life = TimeSpan.FromDays(365);

    readonly JsonWebTokenHandler _writer = new();
    readonly SymmetricSecurityKey _key = new(folder.Key);

    public static int PlayerOf(ClaimsPrincipal user) => int.Parse(user.FindFirstValue(PlayerClaim) ?? "0", CultureInfo.InvariantCulture);

    /// <summary>Fills in what a successful login answers.</summary>
    public T Give<T>(T answer, int player, RoleType role) where T : AuthResponse
    {
        answer.ExpiresAtUtc = (time.GetUtcNow() + Life).UtcDateTime;
        answer.Token = _writer.CreateToken(new SecurityTokenDescriptor
        {
            Claims = new Dictionary<string, object> { [PlayerClaim] = player.ToString(CultureInfo.InvariantCulture), [RoleClaim] = role.ToString() },
            Expires = answer.ExpiresAtUtc,
            SigningCredentials = new(_key, SecurityAlgorithms.HmacSha256),
        });
        return answer;
    }

    public static void Check(JwtBearerOptions options, ServerFolder folder)
    {
        options.MapInboundClaims = false;
        options.TokenValidationParameters = new()
        {
            IssuerSigningKey = new SymmetricSecurityKey(folder.Key),
            ValidAlgorithms = [SecurityAlgorithms.HmacSha256],
            ValidateAudience = false,
            ValidateIssuer = false,
        };
    }
}
