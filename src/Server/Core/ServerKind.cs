namespace Mirevale.Server.Core;

/// <param name="IsPrivate">Whether only the owner's game can reach the server, so callers need no proof of identity.</param>
public sealed record ServerKind(bool IsPrivate);
