namespace Mirevale.LevelObjects.Turrets;

/// <summary>A sprite for the base of a turret.</summary>
public record TurretSkin(TurretSkinType Type, Sprite? Sprite);
