using Mirevale.Services.Accounts;
using Newtonsoft.Json;

namespace Mirevale.Services;

/// <summary>What the system offers on which the game runs.</summary>
public abstract class BasePlatform : DataAsset
{
    readonly EngineLogger _log = new("BasePlatform");

    /// <summary>Names of operating systems: "Windows", "Linux", "macOS".</summary>
    public List<string> SupportedRuntimePlatforms = [];

    /// <summary>With whom players can log in, in the order in which they are offered.</summary>
    public List<AuthProviderInfo> SupportedAuthProviders = [];

    [JsonIgnore]
    public ISystemSignIn SignIn { get; set; } = new NoSystemSignIn();

    /// <summary>Where players of this system find the game.</summary>
    public abstract string AppURL { get; }

    public virtual Task Init()
    {
        _log.Info($"Init Platform: {GetType().Name}");
        return Task.CompletedTask;
    }
}
