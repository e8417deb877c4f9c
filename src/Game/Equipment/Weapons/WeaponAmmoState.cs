namespace Mirevale.Equipment.Weapons;

/// <summary>What a weapon has left: the size of its magazine, the reserve, and what is in the magazine.</summary>
public record struct WeaponAmmoState(int maxAmmoCount, int totalAmmoCount, int ammoCount);
