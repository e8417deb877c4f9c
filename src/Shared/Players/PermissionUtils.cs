namespace Tolvar.Shared;

public static class PermissionUtils
{
    /// <summary>Every permission but None, Undefined last.</summary>
    public static readonly IReadOnlyList<PermissionType> UsablePermissions =
        [.. Enum.GetValues<PermissionType>().Where(permission => permission != PermissionType.None)];
}
