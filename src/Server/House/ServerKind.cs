namespace Mirevale.Server.House;

/// <param name="IsPrivate">Only its owner's game can reach it. So whoever calls is he, and needs no other proof.</param>
public sealed record ServerKind(bool IsPrivate);
