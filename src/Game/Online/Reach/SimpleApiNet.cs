namespace Mirevale.Online.Reach;

/// <summary>As <see cref="SimpleApi"/>, for other servers than the game's: they may be slower, and answer with any status.</summary>
public class SimpleApiNet(string baseUrl, int timeoutSeconds) : PlainJsonClient(baseUrl.TrimEnd('/'), timeoutSeconds, nameof(SimpleApiNet))
{
    protected override string? WhyFailed(WebAnswer answer) => answer switch
    {
        { IsTimeout: true } => FormattableString.Invariant($"Timeout ({TimeoutSeconds:F1}s)"),
        { Status: 0 } => $"Unknown exception! {answer.Error}",
        { Status: < 200 or >= 300 } => $"Request failed! HTTP {answer.Status}: {answer.Error}",
        _ => null,
    };
}
