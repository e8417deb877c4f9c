using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Commands;

/// <summary>What to place, and where.</summary>
public record CreateObjectArgs(SO_MapObjectInfo info, Vector2 position);
