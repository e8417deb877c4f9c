namespace Korvo.Ads.Core;

/// <param name="message">Why there is none; empty if there is one.</param>
public class AdReadyResponse(string message = "")
{
    public string Message => message;

    public bool IsReady => string.IsNullOrEmpty(message);
}
