namespace Mirevale.Online.Connection;

/// <summary>Requests that need neither a session nor a second attempt.</summary>
public class SimpleApi(string baseUrl) : PlainJsonClient(baseUrl, seconds: 5, nameof(SimpleApi))
{
    protected override string? GetError(WebAnswer response) => response.IsSuccess ? null : $"Requets failed! {response.Error}";

    /// <summary>Who asks for text gets it as it came.</summary>
    protected override T? Read<T>(string text) where T : default => typeof(T) == typeof(string) ? (T)(object)text : base.Read<T>(text);
}
