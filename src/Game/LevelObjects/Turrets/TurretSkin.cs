namespace Mirevale.LevelObjects.Turrets;

/// <summary>What a turret's head turns on.</summary>
public record TurretSkin(TurretSkinType Type, Sprite? Sprite);
