using Newtonsoft.Json.Linq;

namespace Mirevale.Core.Configuration;

/// <summary>Hands out the numbers by which features are tuned: packaged ones, under those that arrive while the game runs.</summary>
public interface IRemoteConfigsProvider
{
    /// <summary>The same object until the next merge.</summary>
    T Get<T>() where T : class, new();

    /// <summary>The packaged text, whatever was merged since.</summary>
    string? GetString(string key);

    event Action? OnConfigsChanged;

    void Merge(string key, JObject objectToMerge);
}
