using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay.Cutscenes;
using Mirevale.Gameplay.Roles;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Creates the player's jeep and the vehicles that chase it.</summary>
static class ChaseTemplates
{
    internal const string PathPrefix = "Prefabs/Chase/";
    const float AttackRadius = 12,   // metres
        WarningTime = 0.8f;   // seconds between finding a target and the first shot
    const int CopilotOrder = -55;   // in front of the far side of the jeep, but behind the driver
    const string CopilotSheet = "Props/friend-rides#";

    [Template(PathPrefix + "Jeep")]
    static SceneObject BuildJeep()
    {
        SceneObject jeep = Build("Vehicles/Jeep_0");
        var car = jeep.Get<CarVehicle>()!;
        CarTemplates.AddStabilizer(car);
        (car.Torque, car.MaxWheelRPM, car.StartHealth, car.CrashSpeed) = (11000, 286, 1000, float.PositiveInfinity);   // enough torque to start on a slope
        car.ControlScreenTemplate = Assets.Get<Template>("Prefabs/UI/InGame/Vehicles/Chase")!;
        car.CameraArgs = new() { WorldOffset = new(-2, 3.5f), CamSize = 10.5f };
        var copilot = new Copilot { ScaredSprite = Assets.Get<Sprite>(CopilotSheet + "scared")!, SteeringSprite = Assets.Get<Sprite>(CopilotSheet + "steers")!, Picture = CreatePicture(CopilotSheet + "scared", CopilotOrder) };
        car.MainRb.Object.Add(new SceneObject("friend", position: new(0.45f, 0.95f)) { copilot, copilot.Picture });
        return jeep;
    }

    /// <summary>Creates an armed motorcyclist.</summary>
    [Template(PathPrefix + "Helper")]
    static SceneObject BuildMotorcycleBandit() => BuildMotorcycle("Bandit", "Rider");

    /// <summary>Creates an unarmed motorcyclist who shakes a fist at the player.</summary>
    [Template(PathPrefix + "Brawler")]
    static SceneObject BuildBrawler()
    {
        SceneObject root = BuildMotorcycle("Brawler", "Fist");
        root.Add(new FistShaker { Figure = root.GetInChildren<SController>()! });
        return root;
    }

    [Template(PathPrefix + "Boss")]
    static SceneObject BuildBoss()
    {
        var truck = new BossTruck { MinWheelRPM = 215, MaxWheelRPM = 334, Hat = new("hat", position: new(0, 0.07f)) { CreatePicture("Props/hat-huge", 60) }, HornSound = CreateSound("Audio/Chase#horn"), RetreatSound = CreateSound("Audio/Chase#away"), Smoke = CreateBlackSmoke() };
        SceneObject root = BuildPursuer("BossJeep_0", "Hat", truck);
        truck.Vehicle.Poses = [LoadPose("Hat")];
        truck.Vehicle.Healthbar!.Object.Active = false;
        truck.Vehicle.MinHealth = 1;
        truck.Vehicle.MainRb.Object.Add(new SceneObject("horn") { truck.HornSound, truck.RetreatSound });
        truck.Vehicle.MainRb.Object.Add(new SceneObject("smoke", position: new(-1.8f, 2.1f)) { truck.Smoke });
        SController boss = truck.Driver.controller;
        Enlarge(boss);
        boss.physicsController.GetLimb("head")!.GetGraphics().Object.Add(truck.Hat);
        truck.Hat.Add(new SceneObject("hat collider", layer: "stickman-enemy")
        {
            new BossHat { Truck = truck.Vehicle }, new Body { Kinematic = true, Collides = false },
            new Collider(Shape.Box(1, 1.1f, new(0, 1.05f))), new Collider(Shape.Box(2.3f, 0.35f, new(0, 0.6f))),
        });
        return root;
    }

    static SceneObject BuildMotorcycle(string rider, string pose)
    {
        SceneObject root = BuildPursuer("Motorcycle_0", rider, new() { MinWheelRPM = 307, MaxWheelRPM = 478 });
        var car = root.GetInChildren<CarVehicle>()!;
        CarTemplates.AddStabilizer(car);
        (car.StartHealth, car.Poses) = (60, [LoadPose(pose)]);
        car.BodyRend!.Sprite = Assets.Get<Sprite>("Props/boss-road#helper-motorcycle");
        foreach (Wheel wheel in car.Wheels)
            wheel.Get<SpriteVisual>()!.Sprite = Assets.Get<Sprite>("Props/boss-road#helper-motorcycle-wheel");
        return root;
    }

    static SceneObject BuildPursuer(string vehicle, string enemyKind, BossfightCarVehicle pursuer)
    {
        SceneObject car = Build("Vehicles/" + vehicle), driver = Build("Stick/Enemies/" + enemyKind);
        driver.LocalPosition = new(0, 1.5f);
        (pursuer.Vehicle, pursuer.Driver) = (car.Get<CarVehicle>()!, driver.Get<SEnemy>()!);
        pursuer.Info = pursuer.Vehicle.Info;
        pursuer.Driver.IsKillToWin = false;
        (pursuer.Driver.weapons.attackRadius, pursuer.Driver.weapons.WarningTime) = (AttackRadius, WarningTime);
        return new(vehicle) { pursuer, car, driver };
    }

    static void Enlarge(SController figure)
    {
        figure.animationController.Object.Scale = new(CutsceneParts.BossSize);
        foreach (SPhysicsLimb limb in figure.physicsController.physicsLimbs)
        {
            (limb.t.Scale, limb.t.LocalPosition) = (new(CutsceneParts.BossSize), limb.t.LocalPosition * CutsceneParts.BossSize);
            limb.jointStrength = MathF.Pow(CutsceneParts.BossSize, 3);
        }
    }

    static Particles CreateBlackSmoke()
    {
        Particles smoke = ParticleFactory.CreateBlackSmoke(ParticleSource.Cone(40), new(0.7f, 1.5f));
        (smoke.Emits, smoke.Rate, smoke.Lifetime) = (false, 30, new(0.7f, 1.2f));
        return smoke;
    }

    /// <summary>Returns a riding pose that leaves the hands free.</summary>
    static VehiclePose LoadPose(string name) => Assets.Get<VehiclePose>("Vehicles/Poses/" + name)!;

    static SceneObject Build(string prefab) => Assets.Get<Template>("Prefabs/" + prefab)!.Build();
}
