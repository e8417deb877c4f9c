using Microsoft.AspNetCore.Authorization;

namespace Mirevale.Server.Core;

/// <summary>Restricts a call to players whose role has the permission. Guests have no permissions.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
public sealed class RequirePermissionAttribute(PermissionType permission) : AuthorizeAttribute, IAuthorizationRequirement, IAuthorizationRequirementData
{
    public IEnumerable<IAuthorizationRequirement> GetRequirements() => [this];

    public sealed class Handler : AuthorizationHandler<RequirePermissionAttribute>
    {
        protected override Task HandleRequirementAsync(AuthorizationHandlerContext context, RequirePermissionAttribute requirement)
        {
            if (RoleUtils.Get(context.User.GetRole()).Permissions.Contains(requirement.Permission))
                context.Succeed(requirement);
            return Task.CompletedTask;
        }
    }

    PermissionType Permission => permission;
}
