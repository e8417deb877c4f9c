using Mirevale.Data.AssetRefs;
using Mirevale.Stick.Animation.Blend;

namespace Mirevale.Equipment.Weapons;

/// <summary>Handles the figure's grip on the weapon, and the recoil.</summary>
public partial class SWeapon
{
    const float PutAwayTime = 0.2f;   // seconds (real time)

    public WeaponPlacement defaultPlacement = new();

    /// <summary>How the weapon is held at the peak of the recoil. Calculated from <see cref="Jerk"/> if null.</summary>
    public WeaponPlacement? kickbackPlacement;

    /// <summary>How far the recoil pushes the weapon back (X, in metres) and raises the muzzle (Y, in degrees).</summary>
    public Vector2 Jerk = new(0.1f, 8);
    public float KickBackDuration_v2 = 0.3f;   // seconds (real time), but at most the delay between shots
    public string kickbackCurveName = "weapon.kickback";
    public float aimingRotationOffset;   // degrees added to the aim

    /// <summary>Markers for where the hands hold the weapon, for the grip editor.</summary>
    public SceneObject? rArmAnchor, lArmAnchor;

    /// <summary>The part of the weapon that's flipped when it points to the left, so it's never upside down.</summary>
    public SceneObject MirroredPart;

    readonly Dictionary<string, Vector2> _handPositions = [];
    float _kickbackProgress = 1;   // from 0 to 1, when the weapon is at rest again

    /// <summary>Whether a figure is holding the weapon. False once it has been put away or dropped.</summary>
    public bool IsHeld { get; internal set; }

    /// <summary>How the weapon is held right now, including the recoil.</summary>
    public WeaponPlacement currentPlacement { get; } = new();

    /// <summary>Whether the sprite and the grip are flipped, so they aren't upside down when the figure aims to the left.</summary>
    public bool IsMirrored { get; set { field = value; MirroredPart.Scale = new(1, value ? -1 : 1); } }

    /// <summary>The barrel's height above the shoulder, in metres.</summary>
    public float BarrelHeight => (IsMirrored ? -1 : 1) * (defaultPlacement.weaponLocalPositionOffset.Y + shootPoint.LocalPosition.Y);

    /// <summary>Puts the weapon into the figure's hands and attaches it to the shoulder. Stops the weapon from colliding with the figure, so a blade or flame can't hurt its owner.</summary>
    public void EquipOnStickman(SController stick)
    {
        (currentController, IsHeld, shootPoint.Active) = (stick, true, true);
        stick.physicsController.EnableCollisonWith(GetAllInChildren<Collider>(includeInactive: true), false);
        weaponT.SetParent(stick.ikController.armsIKRoot);
        kickbackPlacement ??= defaultPlacement.WithKickback(Jerk.X, Jerk.Y);
        LerpKickBackPlacement(0);
    }

    /// <summary>Sets the recoil, from 0 (at rest) to 1 (at its peak).</summary>
    public void LerpKickBackPlacement(float t) => currentPlacement.Lerp(defaultPlacement, kickbackPlacement!, t);

    /// <summary>Starts the recoil, even if the previous one isn't over.</summary>
    public void StartKickback() => _kickbackProgress = 0;

    /// <summary>Moves both hands to the weapon. `aimAngle` is in degrees, relative to the chest.</summary>
    public void PlaceHands(SAIKController arms, float aimAngle)
    {
        foreach (WeaponLimbIKAnchor anchor in currentPlacement.ikAnchors)
            _handPositions[anchor.ikUnitName] = RotateToAim(anchor.armsIKLocalPosition, aimAngle);
        arms.UpdateIKLocalPositions(_handPositions);
    }

    /// <summary>Stores the positions of the weapon and the hand markers in `target`, and moves the hands to the markers. Only works while the figure is aiming straight to the right.</summary>
    public void GetAnchorsFromController(ref WeaponPlacement target)
    {
        if (currentController == null)
        {
            _log.Error("Select current controller");
            return;
        }
        SAIKController arms = currentController.ikController;
        Vector2 shoulder = arms.armsIKRoot.Position, rightHand = rArmAnchor!.Position, leftHand = lArmAnchor!.Position;
        target.ikAnchors = [new() { ikUnitName = "rarmIK", armsIKLocalPosition = rightHand - shoulder }, new() { ikUnitName = "larmIK", armsIKLocalPosition = leftHand - shoulder }];
        (target.weaponLocalPositionOffset, target.weaponLocalRotationOffset) = (weaponT.Position - shoulder, Geometry.AngleOf(weaponT.Right));
        arms.UpdateIKPositions(new Dictionary<string, Vector2> { ["rarmIK"] = rightHand, ["larmIK"] = leftHand });
        arms.ActivateShootIK(currentController.Orientation);
    }

    /// <summary>Moves the weapon to where the hands hold it.</summary>
    public void PlaceInHands(SceneObject shoulder, float aimAngle)
    {
        aimAngle += aimingRotationOffset;
        weaponT.Position = shoulder.ToWorld(RotateToAim(currentPlacement.weaponLocalPositionOffset, aimAngle));
        weaponT.Angle = shoulder.Angle + aimAngle + (IsMirrored ? -1 : 1) * currentPlacement.weaponLocalRotationOffset;
    }

    /// <summary>Takes the weapon out of the figure's hands, and shrinks it until it's gone.</summary>
    public virtual void RemoveWeapon()
    {
        IsHeld = false;
        weaponT.SetParent(null);
        weaponT.TweenScale(default, PutAwayTime).With(Ease.InOutQuad).InRealTime().Then(Object.Destroy);
    }

    /// <summary>Animates the recoil in real time, because slow motion would turn the jerk into a gentle push.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (_kickbackProgress >= 1)
            return;
        _kickbackProgress = Math.Min(1, _kickbackProgress + Clock.RealDelta / Math.Min(KickBackDuration_v2, shootDelay));
        LerpKickBackPlacement(MAssets.inst.GetCurve(kickbackCurveName).Evaluate(_kickbackProgress));
    }

    Vector2 RotateToAim(Vector2 position, float aimAngle) => Geometry.Rotate(IsMirrored ? position with { Y = -position.Y } : position, aimAngle);
}
