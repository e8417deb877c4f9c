namespace Mirevale.Server.Core;

/// <summary>An error the host can fix, such as a port that is already in use. Its message is printed without a stack trace.</summary>
public sealed class HostException(string message) : Exception(message);
