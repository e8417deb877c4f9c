namespace Mirevale.Online.Connection;

/// <summary>Like <see cref="SimpleApi"/>, but for other services. Their timeouts vary, and any status except 2xx counts as an error.</summary>
public class SimpleApiNet(string baseUrl, int timeoutSeconds) : PlainJsonClient(baseUrl.TrimEnd('/'), timeoutSeconds, nameof(SimpleApiNet))
{
    protected override string? GetError(WebResponse response) => response switch
    {
        { IsTimeout: true } => FormattableString.Invariant($"Timeout ({TimeoutSeconds:F1}s)"),
        { Status: 0 } => $"Unknown exception! {response.Error}",
        { Status: < 200 or >= 300 } => $"Request failed! HTTP {response.Status}: {response.Error}",
        _ => null,
    };
}
