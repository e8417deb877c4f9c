using Mirevale.Core.Storage;

namespace Mirevale.Online.Connection;

/// <summary>Sends requests that don't require a session.</summary>
public class BackendApi(string url)
{
    public SimpleApi Api { get; } = new(url);

    public Task<Result<T>> GetConfig<T>(string key) => Api.Post<T>("/config", new ConfigRequestPayload
    {
        key = key,
        gameVersion = Game.Version,
        lang = Game.Language,
        deviceId = DeviceGuid.GetGuid(),
    });
}
