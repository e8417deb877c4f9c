using Mirevale.Stick.Animation.Blend;

namespace Mirevale.Equipment.Weapons.ShootMode;

/// <summary>Points the weapon and the arms where the player is aiming.</summary>
public class SWeaponIK : Component
{
    const float FlipHysteresis = 10;   // degrees past the vertical, to stop the weapon from flipping back and forth
    const float FlipTime = 0.15f,   // seconds (real time) to change hands
        DrawTime = 0.3f;   // seconds (real time)
    const float MinAimDistance = 0.5f;   // metres from the shoulder; closer points are ignored

    public SController controller;
    public float aimingAngle = -90;   // degrees counter-clockwise, relative to the chest

    Transform2D _holster;
    float _holsterBlend, _chestAngle;

    public SWeapon? currentWeapon { get; set; }

    /// <summary>The direction the player is aiming in, in world space, in degrees. A weapon that is being drawn still points elsewhere.</summary>
    public float AimAngle => _chestAngle + aimingAngle;

    /// <summary>The shoulder, which the arms and the weapon rotate around.</summary>
    public SceneObject armsIKRoot => controller.ikController.armsIKRoot;

    IEnumerable<SAIKUnit> Arms => controller.ikController.ikUnits.Where(static unit => SUtils.weaponIKUnits.Contains(unit.ikUnitName));

    /// <summary>How many degrees to the left of vertical the weapon is pointing, relative to the chest. Negative if it points to the right.</summary>
    float AnglePastVertical => MathF.Abs(Geometry.NormalizeAngle(aimingAngle)) - 90;

    /// <summary>Starts aiming from the arms' current direction, and moves the carried weapon into the hands.</summary>
    public void EnterShootMode(SceneObject? carriedWeapon)
    {
        controller.ikController.ActivateIK(false, SOrientation.none);   // the legs keep their pose from the flight
        foreach (SAIKUnit arm in Arms)
            arm.ikSolver.Enabled = true;
        currentWeapon!.EquipOnStickman(controller);
        _chestAngle = armsIKRoot.Angle;
        bool isStanding = controller.RagdollState.Value == StickRagdollState.Walk;   // the arms hang down, but the figure is looking ahead
        aimingAngle = Geometry.NormalizeAngle(Geometry.AngleOf(isStanding ? SUtils.ToInt(controller.Orientation) * Vector2.UnitX : GetArmsDirection()) - _chestAngle);
        Flip(AnglePastVertical > 0);
        _holsterBlend = 0;
        if (carriedWeapon == null)
            return;
        _holster = new(armsIKRoot.ToLocal(carriedWeapon.Position), Geometry.AngleOf(carriedWeapon.Right) - _chestAngle, false, carriedWeapon.Scale);
        Tween.Value(currentWeapon, 1, 0, DrawTime, offset => _holsterBlend = offset).InRealTime();
    }

    public void RotateAim(float degrees) => aimingAngle += degrees;

    /// <summary>Turns the weapon towards a point by at most `maxTurn` degrees, and returns whether it's drawn and pointing there. Takes into account that the barrel isn't level with the shoulder.</summary>
    public bool AimAt(Vector2 point, float maxTurn)
    {
        Vector2 offset = point - armsIKRoot.Position;
        if (offset.Length() < MinAimDistance)
            return true;
        offset = currentWeapon!.GetAimOffset(offset);
        float barrelAngle = float.RadiansToDegrees(MathF.Asin(Math.Clamp(currentWeapon.BarrelHeight / offset.Length(), -1, 1)));
        float turn = Geometry.NormalizeAngle(Geometry.AngleOf(offset) - barrelAngle - _chestAngle - aimingAngle);
        RotateAim(Math.Clamp(turn, -maxTurn, maxTurn));
        return MathF.Abs(turn) <= maxTurn && _holsterBlend == 0;
    }

    /// <summary>Moves the hands to the weapon. The aim stays steady even if the chest turns.</summary>
    public void UpdateWeaponIK()
    {
        RotateAim(-Geometry.NormalizeAngle(armsIKRoot.Angle - _chestAngle));
        _chestAngle = armsIKRoot.Angle;
        if (MathF.Abs(AnglePastVertical) > FlipHysteresis && AnglePastVertical > 0 != currentWeapon!.IsMirrored)
        {
            Flip(!currentWeapon.IsMirrored);
            controller.aim.SwingArms(FlipTime);
        }
        currentWeapon!.PlaceHands(controller.ikController, aimingAngle);
    }

    public void UpdateWeaponPosition()
    {
        currentWeapon!.PlaceInHands(armsIKRoot, aimingAngle);
        SceneObject weapon = currentWeapon.weaponT;
        weapon.LocalPosition = Vector2.Lerp(weapon.LocalPosition, _holster.Position, _holsterBlend);
        weapon.LocalAngle += Geometry.NormalizeAngle(_holster.Angle - weapon.LocalAngle) * _holsterBlend;
        weapon.Scale = Vector2.Lerp(Vector2.One, _holster.Scale, _holsterBlend);
    }

    /// <summary>Turns the weapon, the elbows and the head to the side the player is aiming at.</summary>
    void Flip(bool pointsLeft)
    {
        controller.animationController.TurnHead(pointsLeft ? SOrientation.left : SOrientation.right);
        currentWeapon!.IsMirrored = pointsLeft;
        foreach (SAIKUnit arm in Arms)
            arm.ikSolver.BendsLeft = arm.rightOrientationFlip != pointsLeft;
    }

    Vector2 GetArmsDirection()
    {
        Vector2 direction = default;
        foreach (SAIKUnit arm in Arms)
            direction += Geometry.Normalize(arm.ikSolver.Tip.Position - armsIKRoot.Position);
        return direction;
    }
}
