namespace Korvo.Ads.Core;

/// <param name="message">The reason no ad is ready. Empty if an ad is ready.</param>
public class AdReadyResponse(string message = "")
{
    public string Message => message;

    public bool IsReady => string.IsNullOrEmpty(message);
}
