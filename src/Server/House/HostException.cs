namespace Mirevale.Server.House;

/// <summary>What lies outside keeps the server from its work: a sentence for a person, who needs no trace of the code.</summary>
public sealed class HostException(string message) : Exception(message);
