using Microsoft.AspNetCore.Authorization;

namespace Mirevale.Server.House;

/// <summary>A call for those whose role has this permission. Guests have none.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
public sealed class NeedsAttribute(PermissionType permission) : AuthorizeAttribute, IAuthorizationRequirement, IAuthorizationRequirementData
{
    public IEnumerable<IAuthorizationRequirement> GetRequirements() => [this];

    public sealed class Handler : AuthorizationHandler<NeedsAttribute>
    {
        protected override Task HandleRequirementAsync(AuthorizationHandlerContext context, NeedsAttribute needs)
        {
            if (RoleUtils.Get(context.User.Role()).Permissions.Contains(needs.Permission))
                context.Succeed(needs);
            return Task.CompletedTask;
        }
    }

    PermissionType Permission => permission;
}
