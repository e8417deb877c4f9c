namespace Mirevale.Services;

[NotBuilt]
public static class InstallReferrer
{
    public static Task<string?> TryGetReferrerParam() => Task.FromResult<string?>(null);
}
