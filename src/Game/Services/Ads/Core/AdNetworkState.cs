namespace Korvo.Ads.Core;

public enum AdNetworkState { Error = -1, None = 0, Ready = 1 }
