namespace Mirevale.Equipment.Weapons;

/// <summary>A weapon's ammunition: the size of its magazine, the reserve, and what's in the magazine.</summary>
public record struct WeaponAmmoState(int maxAmmoCount, int totalAmmoCount, int ammoCount);
