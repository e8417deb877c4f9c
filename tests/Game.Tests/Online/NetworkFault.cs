namespace Mirevale.Tests.Online;

/// <summary>A network fault to simulate.</summary>
public enum NetworkFault { None, RequestLost, ResponseLost }
