using Mirevale.Stick.Animation.Blend;

namespace Mirevale.Equipment.Weapons.ShootMode;

/// <summary>Turns weapon and arms to where the player aims.</summary>
public class SWeaponIK : Component
{
    /// <summary>So many degrees past the vertical it turns over, lest it do so again and again.</summary>
    const float FlipHysteresis = 10;

    /// <summary>In real seconds: until the hands hold the other side, and until the weapon has come to them.</summary>
    const float FlipTime = 0.15f, DrawTime = 0.3f;

    /// <summary>In metres from the shoulder: what is nearer can't be aimed at.</summary>
    const float MinAimDistance = 0.5f;

    public SController controller;

    /// <summary>Counted from the chest, against the clock.</summary>
    public float aimingAngle = -90;

    Transform2D _holster;
    float _holsterBlend, _chestAngle;

    public SWeapon? currentWeapon { get; set; }

    /// <summary>The shoulder, around which it all turns.</summary>
    public SceneObject armsIKRoot => controller.ikController.armsIKRoot;

    IEnumerable<SAIKUnit> Arms => controller.ikController.ikUnits.Where(static unit => SUtils.weaponIKUnits.Contains(unit.ikUnitName));

    /// <summary>In degrees, as the chest stands: below 0 it points to the right.</summary>
    float AnglePastVertical => MathF.Abs(Geometry.NormalizeAngle(aimingAngle)) - 90;

    /// <summary>Begins where the arms hang, with a weapon that was carried there.</summary>
    public void EnterShootMode(SceneObject? carried)
    {
        controller.ikController.ActivateIK(false, SOrientation.none);   // his legs lie as they fly
        foreach (SAIKUnit arm in Arms)
            arm.ikSolver.Enabled = true;
        currentWeapon!.EquipOnStickman(controller);
        _chestAngle = armsIKRoot.Angle;
        bool isUp = controller.RagdollState.Value == StickRagdollState.Walk;   // his arms hang down, but he looks ahead
        aimingAngle = Geometry.NormalizeAngle(Geometry.AngleOf(isUp ? SUtils.ToInt(controller.Orientation) * Vector2.UnitX : GetArmsDirection()) - _chestAngle);
        Flip(AnglePastVertical > 0);
        _holsterBlend = 0;
        if (carried == null)
            return;
        _holster = new(armsIKRoot.ToLocal(carried.Position), Geometry.AngleOf(carried.Right) - _chestAngle, false, carried.Scale);
        Tween.Value(currentWeapon, 1, 0, DrawTime, offset => _holsterBlend = offset).InRealTime();
    }

    public void RotateAim(float degrees) => aimingAngle += degrees;

    /// <summary>Turns by so many degrees at most. The barrel lies beside the shoulder: not the shoulder's way to the point counts, but the bullet's. True once it is drawn and points there.</summary>
    public bool AimAt(Vector2 point, float maxTurn)
    {
        Vector2 offset = point - armsIKRoot.Position;
        if (offset.Length() < MinAimDistance)
            return true;
        float barrelAngle = float.RadiansToDegrees(MathF.Asin(Math.Clamp(currentWeapon!.BarrelHeight / offset.Length(), -1, 1)));
        float turn = Geometry.NormalizeAngle(Geometry.AngleOf(offset) - barrelAngle - _chestAngle - aimingAngle);
        RotateAim(Math.Clamp(turn, -maxTurn, maxTurn));
        return MathF.Abs(turn) <= maxTurn && _holsterBlend == 0;
    }

    /// <summary>The chest may turn: the aim stays.</summary>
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
        currentWeapon!.Place(armsIKRoot, aimingAngle);
        SceneObject weapon = currentWeapon.weaponT;
        weapon.LocalPosition = Vector2.Lerp(weapon.LocalPosition, _holster.Position, _holsterBlend);
        weapon.LocalAngle += Geometry.NormalizeAngle(_holster.Angle - weapon.LocalAngle) * _holsterBlend;
        weapon.Scale = Vector2.Lerp(Vector2.One, _holster.Scale, _holsterBlend);
    }

    /// <summary>Weapon and elbows hang down on either side, and he looks where he aims.</summary>
    void Flip(bool pointsLeft)
    {
        controller.animationController.TurnHead(pointsLeft ? SOrientation.left : SOrientation.right);
        currentWeapon!.IsMirrored = pointsLeft;
        foreach (SAIKUnit arm in Arms)
            arm.ikSolver.BendsLeft = arm.rightOrientationFlip != pointsLeft;
    }

    Vector2 GetArmsDirection()
    {
        Vector2 sum = default;
        foreach (SAIKUnit arm in Arms)
            sum += Geometry.Normalize(arm.ikSolver.Tip.Position - armsIKRoot.Position);
        return sum;
    }
}
