namespace Mirevale.Equipment.Weapons;

/// <summary>Where a hand holds a weapon.</summary>
public struct WeaponLimbIKAnchor
{
    /// <summary>"rarmIK" or "larmIK".</summary>
    public string ikUnitName;

    /// <summary>From the shoulder, as long as the weapon points to the right.</summary>
    public Vector2 armsIKLocalPosition;
}
