using Mirevale.Economy.Products;

namespace Mirevale.Equipment.Weapons.Enemies;

/// <summary>Handles how a figure raises, lowers and drops its weapon.</summary>
public partial class EnemyWeaponController
{
    const float DroppedLifetime = 5;   // seconds until a dropped weapon disappears

    /// <summary>The figure's viewpoint, from which all distances are measured.</summary>
    SceneObject _shoulder;
    RagdollGrip? _grip;
    SleepController _sleepController;
    double _equipTime;
    float _chestAngle;

    public SWeapon? currentWeapon { get; private set; }

    /// <summary>The template of the figure's weapon, or null if it's unarmed.</summary>
    public Template? CurrentTemplate
    {
        get
        {
            string name = currentSpawnTemplate.weaponName;
            if (name is "" or WeaponSpawnTemplate.None)
                return null;
            WeaponInfo? info = Game.contentManager.WeaponInfos.Find(info => info.StoredWeaponName == name);
            if (info == null)
                _log.Error($"There is no weapon '{name}', so {Object.Name} stays unarmed.");
            return info?.TemplateRef.Asset;
        }
    }

    public void EquipWeapon()
    {
        if (CurrentTemplate is { } template)
            EquipWeapon(template);
    }

    public void EquipWeapon(Template template)
    {
        SWeapon weapon = currentWeapon = template.Create<SWeapon>(Object);
        weapon.EquipOnStickman(controller);
        (weapon.totalAmmoCount, weapon.timingType, weapon.raycastMask) = (int.MaxValue, WeaponTimingType.realTime, SWeapon.EnemyTargetLayers);
        weapon.shotDistance = shotDistance > 0 ? shotDistance : weapon.EnemyRange ?? weapon.shotDistance;
        weapon.shootDelay *= enemyWeaponTimingsMultiplier;
        weapon.reloadDelay *= enemyWeaponTimingsMultiplier;
        weapon.IsMirrored = controller.Orientation == SOrientation.left;
        controller.ikController.LoadIKUnitsDefaultPositions();
        _shoulder = controller.physicsController.GetPhysicsLimb("spine2")!.t.Add(new SceneObject("PhysicsArmsIKRoot", new(0, 0.2f)));
        _equipTime = Clock.Now;
        HoldWeapon();
        this.WaitFrames(AttachToHands, 2);
    }

    public void UpdateWeaponIK(SWeapon weapon) => weapon.PlaceHands(controller.ikController, ToWorldAngle(aimingAngle));

    public void UpdateWeaponPosition(SWeapon weapon) => weapon.PlaceInHands(controller.ikController.armsIKRoot, ToWorldAngle(aimingAngle));

    /// <summary>Drops the weapon for good. It disappears a little later.</summary>
    public void Drop()
    {
        if (currentWeapon is not { IsHeld: true } weapon)
            return;
        Enabled = IsOnTarget = IsAttacking = weapon.IsHeld = false;
        controller.ikController.ActivateIK(false, SOrientation.none);
        _grip?.Drop();
        TimedTaskManager.instance.RunAction(() =>
        {
            if (weapon.Exists())   // the level may have been restarted by then
                weapon.RemoveWeapon();
        }, _grip == null ? 0 : DroppedLifetime);
    }

    /// <summary>Lets the weapon dangle, so animations can move the arms.</summary>
    void LowerWeapon()
    {
        if (!_grip!.IsFirm)
            return;
        controller.ikController.ActivateIK(false, SOrientation.none);
        _grip.Loosen();
    }

    /// <summary>Keeps both hands on the weapon, raising it first if it was lowered. The aim stays steady even if the chest sways.</summary>
    void HoldWeapon()
    {
        if (!controller.ikController.IsActive)
            RaiseArms();
        RotateAim(-SUtils.ToInt(controller.Orientation) * Geometry.NormalizeAngle(_shoulder.Angle - _chestAngle));
        _chestAngle = _shoulder.Angle;
        UpdateWeaponIK(currentWeapon!);
    }

    void RaiseArms()
    {
        (aimingAngle, _chestAngle) = (noTrackAimAngle, _shoulder.Angle);
        controller.ikController.ActivateShootIK(controller.Orientation);
        _grip?.Tighten();
    }

    /// <summary>Aligns the arms with the weapon, then attaches it to the hands. Otherwise, the weapon would yank the arms into place.</summary>
    void AttachToHands()
    {
        if (!currentWeapon!.IsHeld)
            return;
        SPController ragdoll = controller.physicsController;
        SUtils.AlignPhysicsToAnimation(ragdoll, controller.animationController, controller.activeAnimation.pToAConvertions, resetVelocity: true);
        UpdateWeaponPosition(currentWeapon);
        currentWeapon.weaponT.SetParent(Object);
        _grip = currentWeapon.Object.Add(new RagdollGrip());
        _grip.AttachToHands(ragdoll);
        _sleepController = controller.Get<SleepController>()!;
        _sleepController.CarriedBody = _grip.Body;
    }
}
