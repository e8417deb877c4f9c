namespace Mirevale.Equipment.Weapons;

/// <summary>A weapon's ammunition: the size of its magazine, the shots in reserve, and the shots in the magazine.</summary>
public record struct WeaponAmmoState(int maxAmmoCount, int totalAmmoCount, int ammoCount);
