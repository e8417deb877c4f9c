namespace Mirevale.LevelObjects.Turrets;

/// <summary>The look of all turrets on one side. The first three colours are for the eye.</summary>
public record TurretTeamStyle(Sprite? Head, Sprite? Eye, Color OffColor, Color SearchingColor, Color FiringColor, Color Color);
