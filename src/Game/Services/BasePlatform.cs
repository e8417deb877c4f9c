namespace Mirevale.Services;

/// <summary>What the system offers on which the game runs.</summary>
[NotBuilt]
public abstract class BasePlatform : DataAsset
{
    /// <summary>Names of operating systems: "Windows", "Linux", "macOS".</summary>
    public List<string> SupportedRuntimePlatforms = [];

    public virtual Task Init() => Task.CompletedTask;
}
