namespace Mirevale.LevelObjects.Turrets;

/// <summary>How one sees whom a turret fights for. The first three colours are those of its eye.</summary>
public record TurretTeamStyle(Sprite? Head, Sprite? Eye, Color OffColor, Color SearchingColor, Color FiringColor, Color Color);
