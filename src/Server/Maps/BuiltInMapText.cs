namespace Mirevale.Server.Maps;

/// <param name="Comment">A hint at the map's surprise.</param>
sealed record BuiltInMapText(string Name, string Description, string Comment);
