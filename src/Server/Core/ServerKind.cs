namespace Mirevale.Server.Core;

/// <param name="IsPrivate">Whether only the owner's game can reach the server, so callers don't have to prove their identity.</param>
public sealed record ServerKind(bool IsPrivate);
