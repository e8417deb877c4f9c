using Mirevale.Services.Accounts;
using Newtonsoft.Json;

namespace Mirevale.Services;

/// <summary>Describes the system the game is running on and the services it offers.</summary>
public abstract class BasePlatform : DataAsset
{
    readonly EngineLogger _log = new("BasePlatform");

    /// <summary>The operating systems this description applies to: "Windows", "Linux" or "macOS".</summary>
    public List<string> SupportedRuntimePlatforms = [];

    /// <summary>The services players can sign in with, in the order of their buttons.</summary>
    public List<AuthProviderInfo> SupportedAuthProviders = [];

    [JsonIgnore]
    public ISystemSignIn SignIn { get; set; } = new NoSystemSignIn();

    /// <summary>The page where players can get the game on this platform.</summary>
    public abstract string AppURL { get; }

    public virtual Task Init()
    {
        _log.Info($"Init Platform: {GetType().Name}");
        return Task.CompletedTask;
    }
}
