namespace Mirevale.Server.Maps;

/// <param name="Comment">A hint about the map's surprise, posted as its first comment.</param>
sealed record BuiltInMapText(string Name, string Description, string Comment);
