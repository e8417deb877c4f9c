namespace Tolvar.Shared;

public class Role
{
    public RoleType Type;
    public List<PermissionType> Permissions = [];
}
