using Mirevale.Stick.Core;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Equipment.Weapons.Enemies;

/// <summary>How the weapon comes into his hands, and out of them. It is tied to both: his arms carry it, and a push moves it.</summary>
public partial class EnemyWeaponController
{
    const float WeaponMass = 0.01f, WeaponInertia = 0.002f;

    /// <summary>Game seconds that it lies beside the dead.</summary>
    const float TimeToLie = 5;

    /// <summary>From here he looks, and measures all distances.</summary>
    SceneObject _shoulder;
    Body? _body;
    readonly List<WeldJoint> _hands = [];
    double _equipTime;
    bool _holdsUp;

    public SWeapon? currentWeapon { get; private set; }

    public Template? CurrentTemplate => currentSpawnTemplate.weaponName is "" or WeaponSpawnTemplate.None
        ? null
        : Game.contentManager.WeaponInfos.Find(info => info.StoredWeaponName == currentSpawnTemplate.weaponName)?.TemplateRef.Asset;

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
        weapon.shootDelay *= enemyWeaponTimingsMultiplier;
        weapon.reloadDelay *= enemyWeaponTimingsMultiplier;
        weapon.IsMirrored = controller.Orientation == SOrientation.left;
        controller.ikController.LoadIKUnitsDefaultPositions();
        _shoulder = controller.physicsController.GetPhysicsLimb("spine2")!.t.Add(new SceneObject("PhysicsArmsIKRoot", new(0, 0.2f)));
        (_equipTime, aimingAngle) = (Clock.Now, noTrackAimAngle);
        HoldUp(true);
        this.WaitFrames(TieToHands, 2);
    }

    public void UpdateWeaponIK(SWeapon weapon) => weapon.PlaceHands(controller.ikController, Seen(aimingAngle));

    public void UpdateWeaponPosition(SWeapon weapon) => weapon.Place(controller.ikController.armsIKRoot, Seen(aimingAngle));

    /// <summary>It falls beside him, and is gone a little later.</summary>
    public void Drop()
    {
        Enabled = IsOnTarget = false;
        if (_body == null)
            return;
        foreach (WeldJoint hand in _hands)
            hand.Destroy();
        TimedTaskManager.instance.RunAction(currentWeapon!.RemoveWeapon, TimeToLie);
    }

    /// <summary>The hands reach for the weapon, or do what the clip says.</summary>
    void HoldUp(bool hold)
    {
        if (hold != _holdsUp && hold)
            controller.ikController.ActivateShootIK(controller.Orientation);
        else if (hold != _holdsUp)
            controller.ikController.ActivateIK(false, SOrientation.none);
        _holdsUp = hold;
        if (hold)
            UpdateWeaponIK(currentWeapon!);
    }

    /// <summary>The arms move to it first, or it would tear at them.</summary>
    void TieToHands()
    {
        SPController ragdoll = controller.physicsController;
        SUtils.AlignPhysicsToAnimation(ragdoll, controller.animationController, controller.activeAnimation.pToAConvertions, resetVelocity: true);
        UpdateWeaponPosition(currentWeapon!);
        SceneObject weapon = currentWeapon!.weaponT;
        weapon.SetParent(Object);
        _body = weapon.Add(new Body { Mass = WeaponMass });
        _body.Inertia = WeaponInertia;
        foreach (string hand in new[] { "larm2", "rarm2" })
            _hands.Add(weapon.Add(new WeldJoint { Other = ragdoll.GetPhysicsLimb(hand)!.rb }));
    }
}
