namespace Tolvar.Shared;

public static class PermissionUtils
{
    /// <summary>All permissions except None, with Undefined last.</summary>
    public static readonly IReadOnlyList<PermissionType> UsablePermissions =
        [.. Enum.GetValues<PermissionType>().Where(permission => permission != PermissionType.None)];
}
