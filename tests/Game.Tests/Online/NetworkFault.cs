namespace Mirevale.Tests.Online;

/// <summary>What can go wrong with a request.</summary>
public enum NetworkFault { None, RequestLost, ResponseLost }
