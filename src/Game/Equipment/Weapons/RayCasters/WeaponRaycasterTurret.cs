namespace Mirevale.Equipment.Weapons.RayCasters;

/// <summary>Of a turret that a figure sits on.</summary>
public class WeaponRaycasterTurret : WeaponRaycasterBasic;
