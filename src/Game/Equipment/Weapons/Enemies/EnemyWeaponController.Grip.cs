using Mirevale.Economy.Products;

namespace Mirevale.Equipment.Weapons.Enemies;

/// <summary>How the weapon comes into his hands, and out of them.</summary>
public partial class EnemyWeaponController
{
    /// <summary>Game seconds that it lies beside the dead.</summary>
    const float DroppedLifetime = 5;

    /// <summary>From here he looks, and measures all distances.</summary>
    SceneObject _shoulder;
    RagdollGrip? _grip;
    SleepController _rest;
    double _equipTime;
    float _chestAngle;

    public SWeapon? currentWeapon { get; private set; }

    /// <summary>Null for empty hands.</summary>
    public Template? CurrentTemplate
    {
        get
        {
            string name = currentSpawnTemplate.weaponName;
            if (name is "" or WeaponSpawnTemplate.None)
                return null;
            WeaponInfo? info = Game.contentManager.WeaponInfos.Find(info => info.StoredWeaponName == name);
            if (info == null)
                _log.Error($"{Object.Name} should have a weapon '{name}', but there is none.");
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
        (weapon.totalAmmoCount, weapon.timingType, weapon.raycastMask) = (int.MaxValue, WeaponTimingType.realTime, SWeapon.EnemiesTargets);
        if (shotDistance > 0)
            weapon.shotDistance = shotDistance;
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

    public void UpdateWeaponPosition(SWeapon weapon) => weapon.Place(controller.ikController.armsIKRoot, ToWorldAngle(aimingAngle));

    /// <summary>For good: it falls beside him, and is gone a little later.</summary>
    public void Drop()
    {
        if (currentWeapon is not { IsHeld: true } weapon)
            return;
        Enabled = IsOnTarget = IsAttacking = weapon.IsHeld = false;
        controller.ikController.ActivateIK(false, SOrientation.none);
        _grip?.Drop();
        TimedTaskManager.instance.RunAction(() =>
        {
            if (weapon.Exists())    // the level may have begun anew
                weapon.RemoveWeapon();
        }, _grip == null ? 0 : DroppedLifetime);
    }

    /// <summary>The clip moves his arms, and the weapon dangles.</summary>
    void LowerWeapon()
    {
        if (!_grip!.IsFirm)
            return;
        controller.ikController.ActivateIK(false, SOrientation.none);
        _grip.Loosen();
    }

    /// <summary>Both hands reach for the weapon, also after he has moved them otherwise. His chest may sway: the aim stays.</summary>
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

    /// <summary>The arms move to it first, or it would tear at them.</summary>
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
        _rest = controller.Get<SleepController>()!;
        _rest.CarriedBody = _grip.Body;
    }
}
