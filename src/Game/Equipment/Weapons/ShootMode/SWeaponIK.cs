using Mirevale.Stick.Animation.Blend;
using Mirevale.Stick.Core;

namespace Mirevale.Equipment.Weapons.ShootMode;

/// <summary>Turns weapon and arms to where the player aims.</summary>
public class SWeaponIK : Component
{
    public SController controller;

    /// <summary>Counted from the chest, against the clock.</summary>
    public float aimingAngle = -90;

    public SWeapon? currentWeapon { get; set; }

    /// <summary>The shoulder, around which it all turns.</summary>
    public SceneObject armsIKRoot => controller.ikController.armsIKRoot;

    /// <summary>Begins where the arms hang.</summary>
    public void EnterShootMode()
    {
        controller.ikController.LoadIKUnitsDefaultPositions();
        controller.ikController.ActivateShootIK(controller.Orientation);
        currentWeapon!.EquipOnStickman(controller);
        aimingAngle = Geometry.Turn(Geometry.AngleOf(WayOfArms()) - armsIKRoot.Angle);
    }

    public void RotateAim(float degrees) => aimingAngle += degrees;

    public void UpdateWeaponIK() => currentWeapon?.PlaceHands(controller.ikController, aimingAngle);

    public void UpdateWeaponPosition() => currentWeapon?.Place(armsIKRoot, aimingAngle);

    Vector2 WayOfArms()
    {
        Vector2 sum = default;
        foreach (SAIKUnit arm in controller.ikController.ikUnits)
            if (SUtils.weaponIKUnits.Contains(arm.ikUnitName))
                sum += Geometry.Unit(arm.ikSolver.Tip.Position - armsIKRoot.Position);
        return sum;
    }
}
