namespace Tolvar.Shared;

/// <summary>Defines the permissions of each role. A role includes those of the role below it.</summary>
public static class RoleUtils
{
    static readonly Role None = new();
    static readonly Dictionary<RoleType, Role> Roles = [];

    static RoleUtils()
    {
        Role guest = AddRole(new Role { Type = RoleType.Guest });
        Role player = AddRoleAbove(guest, RoleType.Player, PermissionType.Player_Common, PermissionType.Comment_Publish, PermissionType.Map_Publish,
            PermissionType.Map_Download, PermissionType.Map_Rate, PermissionType.Store_Purchase);
        Role moderator = AddRoleAbove(player, RoleType.Moderator, PermissionType.Comment_Remove, PermissionType.Player_Timeout);
        Role senior = AddRoleAbove(moderator, RoleType.SeniorModerator, PermissionType.Map_Verify, PermissionType.Map_Remove, PermissionType.Player_Ban);
        AddRoleAbove(senior, RoleType.Admin, PermissionType.Admin_Features);
    }

    /// <summary>Returns the role for a type. Unknown types get a role without permissions.</summary>
    public static Role Get(RoleType type) => Roles.GetValueOrDefault(type, None);

    public static Role AddRole(Role role) => Roles[role.Type] = role;

    static Role AddRoleAbove(Role below, RoleType type, params PermissionType[] added) =>
        AddRole(new Role { Type = type, Permissions = below.Permissions.Append(added) });
}
