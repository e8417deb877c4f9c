namespace Mirevale.Equipment.Weapons;

/// <summary>Defines how a figure holds a weapon. All positions are relative to the shoulder, while the weapon points to the right.</summary>
public class WeaponPlacement
{
    /// <summary>The X of the left hand and the Y of the right hand, which are the same for every weapon.</summary>
    static readonly Vector2 HandsPosition = new(0.55f, -0.1f);

    public WeaponLimbIKAnchor[] ikAnchors;
    public Vector2 weaponLocalPositionOffset;
    public float weaponLocalRotationOffset;   // degrees

    /// <summary>Creates the grip for a rifle.</summary>
    public WeaponPlacement() : this(new(0.28f, 0)) { }

    /// <summary>Creates a grip from the left hand's position relative to the right hand.</summary>
    public WeaponPlacement(Vector2 leftHandOffset)
    {
        Vector2 rightHand = HandsPosition with { X = HandsPosition.X - leftHandOffset.X };
        ikAnchors = [new() { ikUnitName = "rarmIK", armsIKLocalPosition = rightHand }, new() { ikUnitName = "larmIK", armsIKLocalPosition = rightHand + leftHandOffset }];
        weaponLocalPositionOffset = rightHand;
    }

    /// <summary>Returns the same grip, but pushed back towards the shoulder and with the muzzle raised.</summary>
    public WeaponPlacement WithKickback(float distance, float angle)
    {
        var push = new Vector2(-distance, 0);
        return new()
        {
            ikAnchors = Array.ConvertAll(ikAnchors, anchor => anchor with { armsIKLocalPosition = anchor.armsIKLocalPosition + push }),
            weaponLocalPositionOffset = weaponLocalPositionOffset + push,
            weaponLocalRotationOffset = weaponLocalRotationOffset + angle,
        };
    }

    /// <summary>Returns the same grip, but with the right hand in a different place and everything rotated around it.</summary>
    public WeaponPlacement WithGrip(Vector2 hand, float angle)
    {
        Vector2 pivot = ikAnchors[0].armsIKLocalPosition;
        Vector2 Transform(Vector2 position) => hand + Geometry.Rotate(position - pivot, angle);
        return new()
        {
            ikAnchors = Array.ConvertAll(ikAnchors, anchor => anchor with { armsIKLocalPosition = Transform(anchor.armsIKLocalPosition) }),
            weaponLocalPositionOffset = Transform(weaponLocalPositionOffset),
            weaponLocalRotationOffset = weaponLocalRotationOffset + angle,
        };
    }

    /// <summary>Interpolates between two placements. Positions can overshoot, but the rotation can't.</summary>
    public void Lerp(WeaponPlacement start, WeaponPlacement end, float t)
    {
        for (int i = 0; i < ikAnchors.Length; i++)
            ikAnchors[i].armsIKLocalPosition = Vector2.Lerp(start.ikAnchors[i].armsIKLocalPosition, end.ikAnchors[i].armsIKLocalPosition, t);
        weaponLocalPositionOffset = Vector2.Lerp(start.weaponLocalPositionOffset, end.weaponLocalPositionOffset, t);
        weaponLocalRotationOffset = float.Lerp(start.weaponLocalRotationOffset, end.weaponLocalRotationOffset, Math.Clamp(t, 0, 1));
    }
}
