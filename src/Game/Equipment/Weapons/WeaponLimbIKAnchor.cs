namespace Mirevale.Equipment.Weapons;

/// <summary>Where a hand holds a weapon.</summary>
public struct WeaponLimbIKAnchor
{
    public string ikUnitName;   // "rarmIK" or "larmIK"

    /// <summary>The hand's position relative to the shoulder while the weapon points to the right.</summary>
    public Vector2 armsIKLocalPosition;
}
