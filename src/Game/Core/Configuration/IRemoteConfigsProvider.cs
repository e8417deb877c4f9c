using Newtonsoft.Json.Linq;

namespace Mirevale.Core.Configuration;

/// <summary>Provides the values used to balance the game. They come with the game, but can be changed while it is running.</summary>
public interface IRemoteConfigsProvider
{
    /// <summary>Returns the same object every time, until <see cref="Merge"/> changes its values.</summary>
    T Get<T>() where T : class, new();

    /// <summary>Returns the JSON that came with the game, without any merged values.</summary>
    string? GetString(string key);

    event Action? OnConfigsChanged;

    void Merge(string key, JObject objectToMerge);
}
