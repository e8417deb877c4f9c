using System.Globalization;
using System.Security.Claims;

namespace Mirevale.Server.Core;

/// <summary>Reads the caller's identity from the claims in the token.</summary>
static class CallerClaims
{
    public const string PlayerClaim = "sub", RoleClaim = "role", EpochClaim = "epoch";

    /// <summary>Returns the caller's player ID, or 0 if there is no token.</summary>
    public static int GetPlayerId(this ClaimsPrincipal user) => GetNumber(user, PlayerClaim);

    public static int GetEpoch(this ClaimsPrincipal user) => GetNumber(user, EpochClaim);

    public static RoleType GetRole(this ClaimsPrincipal user) => (RoleType)GetNumber(user, RoleClaim);

    static int GetNumber(ClaimsPrincipal user, string claim) => int.TryParse(user.FindFirstValue(claim), CultureInfo.InvariantCulture, out int number) ? number : 0;
}
