using System.Globalization;
using System.Security.Claims;

namespace Mirevale.Server.House;

/// <summary>Who calls, as his token says.</summary>
static class CallerClaims
{
    public const string PlayerClaim = "sub", RoleClaim = "role", EpochClaim = "epoch";

    /// <summary>0 without a token.</summary>
    public static int GetPlayerId(this ClaimsPrincipal user) => GetNumber(user, PlayerClaim);

    public static int GetEpoch(this ClaimsPrincipal user) => GetNumber(user, EpochClaim);

    public static RoleType GetRole(this ClaimsPrincipal user) => (RoleType)GetNumber(user, RoleClaim);

    static int GetNumber(ClaimsPrincipal user, string claim) => int.TryParse(user.FindFirstValue(claim), CultureInfo.InvariantCulture, out int number) ? number : 0;
}
