using Mirevale.Data.AssetRefs;
using Mirevale.Stick.Animation.Blend;

namespace Mirevale.Equipment.Weapons;

/// <summary>How it lies in the hands, and how a shot jerks it.</summary>
public partial class SWeapon
{
    const float PutAwayTime = 0.2f;

    public WeaponPlacement defaultPlacement = new();

    /// <summary>At the height of the jerk. Without one it follows from <see cref="Jerk"/>.</summary>
    public WeaponPlacement? kickbackPlacement;

    /// <summary>How far a shot throws it back, in metres, and its muzzle up, in degrees.</summary>
    public Vector2 Jerk = new(0.1f, 8);

    /// <summary>In real seconds. With the next shot it lies still again, or that would go too high.</summary>
    public float KickBackDuration_v2 = 0.3f;
    public string kickbackCurveName = "weapon.kickback";

    /// <summary>Degrees between the way it is aimed and the way it lies in the hands.</summary>
    public float aimingRotationOffset;

    /// <summary>Marks for whoever shapes a grip: where the hands shall be.</summary>
    public SceneObject? rArmAnchor, lArmAnchor;

    /// <summary>What of it turns over when it points to the other side.</summary>
    public SceneObject Side;

    readonly Dictionary<string, Vector2> _handPositions = [];

    /// <summary>1 when it lies still.</summary>
    float _kickbackProgress = 1;

    /// <summary>Until it is laid away or falls out of his hands.</summary>
    public bool IsHeld { get; internal set; }

    /// <summary>At this moment.</summary>
    public WeaponPlacement currentPlacement { get; } = new();

    /// <summary>Upside down, for a figure that aims to the left: the picture stands upright all the same, and the hands hold it from below.</summary>
    public bool IsMirrored { get; set { field = value; Side.Scale = new(1, value ? -1 : 1); } }

    /// <summary>Of the line that its shots fly on, above the shoulder.</summary>
    public float BarrelHeight => (IsMirrored ? -1 : 1) * (defaultPlacement.weaponLocalPositionOffset.Y + shootPoint.LocalPosition.Y);

    /// <summary>It hangs on his shoulder from here on, wherever he aims. Its blade and its flame leave him alone.</summary>
    public void EquipOnStickman(SController stick)
    {
        (currentController, IsHeld, shootPoint.Active) = (stick, true, true);
        stick.physicsController.EnableCollisonWith(GetAllInChildren<Collider>(includeInactive: true), false);
        weaponT.SetParent(stick.ikController.armsIKRoot);
        kickbackPlacement ??= defaultPlacement.WithKickback(Jerk.X, Jerk.Y);
        LerpKickBackPlacement(0);
    }

    /// <summary>0 is at rest, 1 at the height of the jerk.</summary>
    public void LerpKickBackPlacement(float p) => currentPlacement.Lerp(defaultPlacement, kickbackPlacement!, p);

    /// <summary>From its beginning, even if one is under way.</summary>
    public void StartKickback() => _kickbackProgress = 0;

    /// <summary>Lets both hands reach for it. The aim counts from the chest.</summary>
    public void PlaceHands(SAIKController arms, float aim)
    {
        foreach (WeaponLimbIKAnchor anchor in currentPlacement.ikAnchors)
            _handPositions[anchor.ikUnitName] = RotateToAim(anchor.armsIKLocalPosition, aim);
        arms.UpdateIKLocalPositions(_handPositions);
    }

    /// <summary>Takes over how the weapon and the marks of its hands lie, and lets the hands reach there. He has to aim to the right, and level.</summary>
    public void GetAnchorsFromController(ref WeaponPlacement target)
    {
        if (currentController == null)
        {
            _log.Error("Select current controller");
            return;
        }
        SAIKController arms = currentController.ikController;
        Vector2 shoulder = arms.armsIKRoot.Position, right = rArmAnchor!.Position, left = lArmAnchor!.Position;
        target.ikAnchors = [new() { ikUnitName = "rarmIK", armsIKLocalPosition = right - shoulder }, new() { ikUnitName = "larmIK", armsIKLocalPosition = left - shoulder }];
        (target.weaponLocalPositionOffset, target.weaponLocalRotationOffset) = (weaponT.Position - shoulder, Geometry.AngleOf(weaponT.Right));
        arms.UpdateIKPositions(new Dictionary<string, Vector2> { ["rarmIK"] = right, ["larmIK"] = left });
        arms.ActivateShootIK(currentController.Orientation);
    }

    /// <summary>Puts it where the hands reach.</summary>
    public void Place(SceneObject shoulder, float aim)
    {
        aim += aimingRotationOffset;
        weaponT.Position = shoulder.ToWorld(RotateToAim(currentPlacement.weaponLocalPositionOffset, aim));
        weaponT.Angle = shoulder.Angle + aim + (IsMirrored ? -1 : 1) * currentPlacement.weaponLocalRotationOffset;
    }

    /// <summary>Out of his hands: it shrinks away.</summary>
    public virtual void RemoveWeapon()
    {
        IsHeld = false;
        weaponT.SetParent(null);
        weaponT.TweenScale(default, PutAwayTime).With(Ease.InOutQuad).InRealTime().Then(Object.Destroy);
    }

    /// <summary>The jerk takes real time: slow motion would make it a push.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (_kickbackProgress >= 1)
            return;
        _kickbackProgress = Math.Min(1, _kickbackProgress + Clock.RealDelta / Math.Min(KickBackDuration_v2, shootDelay));
        LerpKickBackPlacement(MAssets.inst.GetCurve(kickbackCurveName).At(_kickbackProgress));
    }

    Vector2 RotateToAim(Vector2 position, float aim) => Geometry.Rotate(IsMirrored ? position with { Y = -position.Y } : position, aim);
}
