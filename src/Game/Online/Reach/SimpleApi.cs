namespace Mirevale.Online.Reach;

/// <summary>Requests that need neither a session nor a second attempt.</summary>
public class SimpleApi(string baseUrl) : PlainJsonClient(baseUrl, seconds: 5, nameof(SimpleApi))
{
    protected override string? WhyFailed(WebAnswer answer) => answer.IsSuccess ? null : $"Requets failed! {answer.Error}";

    /// <summary>Who asks for text gets it as it came.</summary>
    protected override T? Read<T>(string text) where T : default => typeof(T) == typeof(string) ? (T)(object)text : base.Read<T>(text);
}
