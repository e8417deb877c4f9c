namespace Mirevale.Online.Connection;

/// <summary>Sends requests that need neither a session nor retries.</summary>
public class SimpleApi(string baseUrl) : PlainJsonClient(baseUrl, timeoutSeconds: 5, nameof(SimpleApi))
{
    protected override string? GetError(WebResponse response) => response.IsSuccess ? null : $"Requets failed! {response.Error}";

    /// <summary>Parses a response. Strings are returned unchanged.</summary>
    protected override T? Read<T>(string text) where T : default => typeof(T) == typeof(string) ? (T)(object)text : base.Read<T>(text);
}
