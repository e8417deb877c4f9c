using System.Globalization;
using System.Security.Claims;

namespace Mirevale.Server.House;

/// <summary>Who calls, as his token says.</summary>
static class Caller
{
    public const string PlayerClaim = "sub", RoleClaim = "role", EpochClaim = "epoch";

    /// <summary>0 without a token.</summary>
    public static int Player(this ClaimsPrincipal user) => Number(user, PlayerClaim);

    public static int Epoch(this ClaimsPrincipal user) => Number(user, EpochClaim);

    public static RoleType Role(this ClaimsPrincipal user) => (RoleType)Number(user, RoleClaim);

    static int Number(ClaimsPrincipal user, string claim) => int.TryParse(user.FindFirstValue(claim), CultureInfo.InvariantCulture, out int number) ? number : 0;
}
