namespace Korvo.Ads.Core;

public enum AdShowResponseType
{
    NotSupported = -3,
    AdIsNotReady = -2,
    Error = -1,
    None = 0,
    Success = 1,   // watched to the end
}
