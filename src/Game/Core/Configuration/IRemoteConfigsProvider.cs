using Newtonsoft.Json.Linq;

namespace Mirevale.Core.Configuration;

/// <summary>Provides balancing values, which ship with the game and can be overridden at runtime.</summary>
public interface IRemoteConfigsProvider
{
    /// <summary>Returns the configuration. It is cached until <see cref="Merge"/> changes it.</summary>
    T Get<T>() where T : class, new();

    /// <summary>Returns the JSON shipped with the game, without any values merged at runtime.</summary>
    string? GetString(string key);

    event Action? OnConfigsChanged;

    void Merge(string key, JObject objectToMerge);
}
