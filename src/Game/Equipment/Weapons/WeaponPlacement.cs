namespace Mirevale.Equipment.Weapons;

/// <summary>How a weapon lies in the hands: all places count from the shoulder, as long as it points to the right.</summary>
public class WeaponPlacement
{
    /// <summary>As far as both arms are stretched for any weapon.</summary>
    static readonly Vector2 HandsPosition = new(0.55f, -0.1f);

    public WeaponLimbIKAnchor[] ikAnchors;
    public Vector2 weaponLocalPositionOffset;

    /// <summary>In degrees.</summary>
    public float weaponLocalRotationOffset;

    /// <summary>As one holds a rifle.</summary>
    public WeaponPlacement() : this(new(0.28f, 0)) { }

    /// <summary>The left hand is given as the right one sees it.</summary>
    public WeaponPlacement(Vector2 left)
    {
        Vector2 right = HandsPosition with { X = HandsPosition.X - left.X };
        ikAnchors = [new() { ikUnitName = "rarmIK", armsIKLocalPosition = right }, new() { ikUnitName = "larmIK", armsIKLocalPosition = right + left }];
        weaponLocalPositionOffset = right;
    }

    /// <summary>The same grip pushed to the shoulder, with the muzzle thrown up.</summary>
    public WeaponPlacement WithKickback(float back, float lift)
    {
        var push = new Vector2(-back, 0);
        return new()
        {
            ikAnchors = Array.ConvertAll(ikAnchors, anchor => anchor with { armsIKLocalPosition = anchor.armsIKLocalPosition + push }),
            weaponLocalPositionOffset = weaponLocalPositionOffset + push,
            weaponLocalRotationOffset = weaponLocalRotationOffset + lift,
        };
    }

    /// <summary>The same grip with the right hand elsewhere, and all of it turned around that hand.</summary>
    public WeaponPlacement WithGrip(Vector2 hand, float turn)
    {
        Vector2 from = ikAnchors[0].armsIKLocalPosition;
        Vector2 Transform(Vector2 position) => hand + Geometry.Rotate(position - from, turn);
        return new()
        {
            ikAnchors = Array.ConvertAll(ikAnchors, anchor => anchor with { armsIKLocalPosition = Transform(anchor.armsIKLocalPosition) }),
            weaponLocalPositionOffset = Transform(weaponLocalPositionOffset),
            weaponLocalRotationOffset = weaponLocalRotationOffset + turn,
        };
    }

    /// <summary>Becomes what lies between two grips of the same hands. Places may overshoot, the turn doesn't.</summary>
    public void Lerp(WeaponPlacement from, WeaponPlacement to, float p)
    {
        for (int i = 0; i < ikAnchors.Length; i++)
            ikAnchors[i].armsIKLocalPosition = Vector2.Lerp(from.ikAnchors[i].armsIKLocalPosition, to.ikAnchors[i].armsIKLocalPosition, p);
        weaponLocalPositionOffset = Vector2.Lerp(from.weaponLocalPositionOffset, to.weaponLocalPositionOffset, p);
        weaponLocalRotationOffset = float.Lerp(from.weaponLocalRotationOffset, to.weaponLocalRotationOffset, Math.Clamp(p, 0, 1));
    }
}
