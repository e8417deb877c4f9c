namespace Korvo.Ads.Core;

/// <param name="message">Why there is no ad. Empty if there is one.</param>
public class AdReadyResponse(string message = "")
{
    public string Message => message;

    public bool IsReady => string.IsNullOrEmpty(message);
}
