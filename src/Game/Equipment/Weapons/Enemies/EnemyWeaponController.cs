using Mirevale.Economy.Products;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Core;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Equipment.Weapons.Enemies;

/// <summary>Aims and fires for a figure that thinks for itself. His ragdoll carries the weapon in both hands.</summary>
[Order(-70)]
public class EnemyWeaponController : Component
{
    /// <summary>He waits longer than the player between two shots.</summary>
    public static readonly float enemyWeaponTimingsMultiplier = 2;

    const float WeaponMass = 0.01f, WeaponInertia = 0.002f;

    public SController controller;

    /// <summary>Degrees from the way he faces, as long as that is to the right.</summary>
    public float minAimAngle = -200, maxAimAngle = 80;

    /// <summary>The lower, the more warning he gives.</summary>
    public float aimingSpeed = 300;

    /// <summary>He fires when his aim is off by less.</summary>
    public float minAbleToShootAngle = 7.5f;

    /// <summary>Metres.</summary>
    public float attackRadius = 12;

    /// <summary>What he comes with.</summary>
    public WeaponSpawnTemplate currentSpawnTemplate = new();

    SceneObject _shoulder;
    Body _body;

    /// <summary>Against the clock from the way he faces.</summary>
    public float aimingAngle { get; private set; }
    public SEnemy enemy { get; private set; }
    public SWeapon? currentWeapon { get; private set; }
    public SController? targetController { get; private set; }
    public MReactiveProperty<EnemyWeapnControllerState> weaponControllerState { get; } = new(EnemyWeapnControllerState.none);

    public Template? CurrentTemplate => currentSpawnTemplate.weaponName is "" or WeaponSpawnTemplate.None
        ? null
        : Game.contentManager.WeaponInfos.Find(info => info.StoredWeaponName == currentSpawnTemplate.weaponName)?.TemplateRef.Asset;

    float Aim => controller.Orientation == SOrientation.left ? aimingAngle + 180 : aimingAngle;

    public void Initialize(SEnemy enemy) => this.enemy = enemy;

    public void EquipWeapon()
    {
        if (CurrentTemplate is { } template)
            EquipWeapon(template);
    }

    public void EquipWeapon(Template template)
    {
        SWeapon weapon = currentWeapon = template.Create<SWeapon>(Object.Parent);
        weapon.EquipOnStickman(controller);
        (weapon.totalAmmoCount, weapon.timingType, weapon.raycastMask) = (int.MaxValue, WeaponTimingType.realTime, SWeapon.EnemiesTargets);
        weapon.shootDelay *= enemyWeaponTimingsMultiplier;
        weapon.reloadDelay *= enemyWeaponTimingsMultiplier;
        weapon.IsMirrored = controller.Orientation == SOrientation.left;
        if (weapon.IsMirrored)
            (minAimAngle, maxAimAngle) = PUtils.SwapWeaponMinMaxAngleOrientation(minAimAngle, maxAimAngle);
        controller.ikController.LoadIKUnitsDefaultPositions();
        controller.ikController.ActivateShootIK(controller.Orientation);
        _shoulder = controller.physicsController.GetPhysicsLimb("spine2")!.t.Add(new SceneObject("PhysicsArmsIKRoot", new(0, 0.2f)));
        UpdateWeaponIK(weapon);
        this.WaitFrames(TieToHands, 2);
    }

    public void UpdateWeaponIK(SWeapon weapon) => weapon.PlaceHands(controller.ikController, Aim);

    public void UpdateWeaponPosition(SWeapon weapon) => weapon.Place(controller.ikController.armsIKRoot, Aim);

    protected override void OnFrame()
    {
        if (_body == null || SController.Played is not { } target)
            return;
        targetController = target;
        Vector2 way = target.GetCurrentRootT().Position - _shoulder.Position;
        float off = Geometry.Turn(Geometry.AngleOf(way) - Geometry.AngleOf(currentWeapon!.shootPoint.Right));
        aimingAngle = Math.Clamp(aimingAngle + off / 180 * aimingSpeed * Clock.Delta, minAimAngle, maxAimAngle);
        UpdateWeaponIK(currentWeapon);
        weaponControllerState.Value = way.Length() <= attackRadius ? EnemyWeapnControllerState.attacking : EnemyWeapnControllerState.none;
        if (weaponControllerState.Value == EnemyWeapnControllerState.attacking && MathF.Abs(off) < minAbleToShootAngle)
            currentWeapon.Shoot();
    }

    /// <summary>The arms move to it first, or it would tear at them.</summary>
    void TieToHands()
    {
        SPController ragdoll = controller.physicsController;
        SUtils.AlignPhysicsToAnimation(ragdoll, controller.animationController, controller.activeAnimation.pToAConvertions, resetVelocity: true);
        UpdateWeaponPosition(currentWeapon!);
        currentWeapon!.weaponT.SetParent(Object.Parent);
        _body = currentWeapon.weaponT.Add(new Body { Mass = WeaponMass });
        _body.Inertia = WeaponInertia;
        foreach (string hand in new[] { "larm2", "rarm2" })
            currentWeapon.weaponT.Add(new WeldJoint { Other = ragdoll.GetPhysicsLimb(hand)!.rb });
    }
}
