using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Special;
using Mirevale.Gameplay.Cameras;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>Creates the vehicles that can't be driven: a cannon, a missile and a machine gun.</summary>
static class MountTemplates
{
    const string SpriteSheet = "Vehicles/vehicles#";
    const int FrontOrder = 90,   // in front of the rider
        BackOrder = -60;   // behind the rider

    static readonly CameraFollowArgs CloseCamera = new() { WorldOffset = new(4, 1), CamSize = 9 };

    /// <summary>The spring that aims the machine gun. Strong enough not to give way when the rider leans on it.</summary>
    const float GunStiffness = 8000, GunDamper = 400;

    [Template(VehicleSetup.PrefabFolder + "Cannon_0")]
    static SceneObject BuildCannon()
    {
        const float axleHeight = 0.92f, barrelLength = 1.38f;
        var cannon = CreateStationary(new CannonVehicle
        {
            GunRb = new() { Kinematic = true },
            Barrel = new("picture", angle: 180) { CreatePicture(SpriteSheet + "launcher-barrel", FrontOrder) },
            Muzzle = new("muzzle", position: new(-barrelLength, 0)), MinGunAngle = -180, MaxGunAngle = -90, StartGunAngle = -180, GunTurnSpeed = 60,
            Trajectory = SpecialWeaponTemplates.CreateTrajectoryDrawer(points: 65),
            CameraShake = GetCameraShake("Medium"),
            ShotParticles = ParticleFactory.CreatePuffs(12, ParticleSource.Cone(25), new(0.4f, 1)),
            ShotAudioInfo = AudioInfoSO.Get("Weapons/Cannon"),
        }, "Cannon_0", "Cannon", new() { WorldOffset = new(11, 5), CamSize = 12 });
        cannon.ShotParticles.Emits = false;
        cannon.Muzzle.Add(new SceneObject("smoke", angle: 180) { cannon.ShotParticles });
        cannon.MainRb.Object.Add(CreatePicture(SpriteSheet + "launcher", FrontOrder + 1));
        cannon.MainRb.Object.Add(new SceneObject("wheel", position: new(0, 0.5f)) { CreatePicture(SpriteSheet + "launcher-wheel", FrontOrder + 2) });
        cannon.Object.Add(new SceneObject("barrel", position: new(0, axleHeight), angle: cannon.StartGunAngle) { cannon.GunRb, cannon.Muzzle, cannon.Barrel });
        cannon.Trajectory._line.Order = FrontOrder - 1;
        cannon.Object.Add(cannon.Trajectory);
        cannon.Object.Add(cannon.Trajectory._line);
        return cannon.Object;
    }

    [Template(VehicleSetup.PrefabFolder + "Missile_0")]
    static SceneObject BuildMissile()
    {
        MissileVehicle missile = CreateStationary(new MissileVehicle(), "Missile_0", "Missile", CloseCamera);
        missile.MainRb.Object.LocalPosition = new(0, 2);
        missile.MainRb.Object.Add(CreatePicture(SpriteSheet + "missile", BackOrder));
        missile.MainRb.Object.Add(new SceneObject("flame", position: new(-1.42f, 0)) { CreatePicture(SpriteSheet + "missile-flame", BackOrder - 1) });
        return missile.Object;
    }

    [Template(VehicleSetup.PrefabFolder + "MachineGun_0")]
    static SceneObject BuildMachineGun()
    {
        Vector2 pivot = new(0, 1.12f);
        TurretVehicle gun = CreateStationary(new TurretVehicle
        {
            Muzzle = new("muzzle", position: new(1.22f, -0.05f)), MinGunAngle = -60, MaxGunAngle = 60, GunTurnSpeed = 120,
            Handle = new(),
            WeaponRaycaster = new WeaponRaycaster
            {
                damage = 8, hitPushForce = 2, shootRange = 30, mask = SWeapon.PlayerTargetLayers,
                BulletTrailPoolPath = "Templates/Pool/BulletTrails/Bullet", bulletTrailSpeedRange = new(800, 1200), cameraShakeArgs = GetCameraShake("Light"),
            },
            ShotAudioInfo = AudioInfoSO.Get("Vehicles/MountedGun"),
        }, "MachineGun_0", "Turret", CloseCamera);
        gun.MuzzleFlash = WeaponTemplates.AddFlash(gun.Muzzle, Assets.Get<Sprite>("Weapons/muzzles#quick")!);
        gun.Object.Add(gun.WeaponRaycaster);
        gun.MainRb.Object.Add(CreatePicture(SpriteSheet + "machinegun-stand", FrontOrder));
        gun.Object.Add(new SceneObject("gun", position: pivot)
        {
            new Body { Mass = 20 }, CreatePicture(SpriteSheet + "machinegun", FrontOrder + 1), gun.Muzzle,
            (gun.GunJoint = new() { OtherBody = gun.MainRb, Anchor = default, OtherAnchor = pivot, Spring = new(GunStiffness, GunDamper, 0) }),
            new SceneObject("handle", position: new(-0.58f, -0.05f), layer: "grabable") { gun.Handle, new Collider(Shape.Circle(0.12f)) },
        });
        return gun.Object;
    }

    /// <summary>Sets up a vehicle with an immovable chassis.</summary>
    static T CreateStationary<T>(T vehicle, string type, string screen, CameraFollowArgs camera) where T : Vehicle
    {
        vehicle.MainRb = new() { Kinematic = true };
        VehicleSetup.Configure(vehicle, type, screen);
        vehicle.CameraArgs = camera;
        _ = new SceneObject(type) { vehicle, new VehicleMount(), new SceneObject("body") { vehicle.MainRb, new ContactShadow { GetBounds = vehicle.GetBounds } } };
        return vehicle;
    }
}
