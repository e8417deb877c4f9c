namespace Korvo.Ads.Core;

/// <param name="message">Why no ad is ready. Empty if one is.</param>
public class AdReadyResponse(string message = "")
{
    public string Message => message;

    public bool IsReady => string.IsNullOrEmpty(message);
}
