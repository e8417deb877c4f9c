using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay.Cutscenes;
using Mirevale.Gameplay.Roles;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Chase;

/// <summary>What the player flees in, and who follows him.</summary>
static class ChaseTemplates
{
    internal const string Prefabs = "Prefabs/Chase/";

    /// <summary>Metres that their weapons reach, and seconds for which their line lies on him before they fire.</summary>
    const float AttackRadius = 12, WarningTime = 0.8f;

    /// <summary>In front of the far side of the jeep, behind its driver.</summary>
    const int FriendOrder = -55;
    const string FriendSheet = "Props/friend-rides#";

    [Template(Prefabs + "Jeep")]
    static SceneObject Jeep()
    {
        SceneObject jeep = Build("Vehicles/Jeep_0");
        var car = jeep.Get<CarVehicle>()!;
        CarTemplates.AddStabilizer(car);
        (car.Torque, car.MaxWheelRPM, car.StartHealth, car.CrashSpeed) = (11000, 286, 1000, float.PositiveInfinity);   // whoever has stopped on a slope gets up it, too
        car.ControlScreenTemplate = Assets.Get<Template>("Prefabs/UI/InGame/Vehicles/Chase")!;
        car.CameraArgs = new() { WorldOffset = new(-2, 3.5f), CamSize = 10.5f };
        var friend = new Copilot { ScaredSprite = Assets.Get<Sprite>(FriendSheet + "scared")!, SteeringSprite = Assets.Get<Sprite>(FriendSheet + "steers")!, Picture = Picture(FriendSheet + "scared", FriendOrder) };
        car.MainRb.Object.Add(new SceneObject("friend", at: new(0.45f, 0.95f)) { friend, friend.Picture });
        return jeep;
    }

    /// <summary>A motorcycle in the colours of foes.</summary>
    [Template(Prefabs + "Helper")]
    static SceneObject Helper() => Motorcycle("Bandit", "Rider");

    /// <summary>He only shakes his fist.</summary>
    [Template(Prefabs + "Brawler")]
    static SceneObject Brawler()
    {
        SceneObject root = Motorcycle("Brawler", "Fist");
        root.Add(new FistShaker { Figure = root.GetInChildren<SController>()! });
        return root;
    }

    [Template(Prefabs + "Boss")]
    static SceneObject Boss()
    {
        var truck = new HatTruck { MinWheelRPM = 215, MaxWheelRPM = 334, Hat = new("hat", at: new(0, 0.07f)) { Picture("Props/hat-huge", 60) }, HornSound = Sound("Audio/Chase#horn"), RetreatSound = Sound("Audio/Chase#away"), Smoke = BlackSmoke() };
        SceneObject root = Pursuer("BossJeep_0", "Hat", truck);
        truck.Vehicle.Poses = [Pose("Hat")];
        truck.Vehicle.Healthbar!.Object.Active = false;
        truck.Vehicle.MinHealth = 1;
        truck.Vehicle.MainRb.Object.Add(new SceneObject("horn") { truck.HornSound, truck.RetreatSound });
        truck.Vehicle.MainRb.Object.Add(new SceneObject("smoke", at: new(-1.8f, 2.1f)) { truck.Smoke });
        SController hat = truck.Driver.controller;
        Enlarge(hat);
        hat.physicsController.GetLimb("head")!.GetGraphics().Object.Add(truck.Hat);
        truck.Hat.Add(new SceneObject("felt", layer: "stickman-enemy")
        {
            new HugeHat { Truck = truck.Vehicle }, new Body { Kinematic = true, Collides = false },
            new Collider(Shape.Box(1, 1.1f, new(0, 1.05f))), new Collider(Shape.Box(2.3f, 0.35f, new(0, 0.6f))),
        });
        return root;
    }

    static SceneObject Motorcycle(string rider, string pose)
    {
        SceneObject root = Pursuer("Motorcycle_0", rider, new() { MinWheelRPM = 307, MaxWheelRPM = 478 });
        var car = root.GetInChildren<CarVehicle>()!;
        CarTemplates.AddStabilizer(car);
        (car.StartHealth, car.Poses) = (60, [Pose(pose)]);
        car.BodyRend!.Sprite = Assets.Get<Sprite>("Props/boss-road#helper-motorcycle");
        foreach (Wheel wheel in car.Wheels)
            wheel.Get<SpriteVisual>()!.Sprite = Assets.Get<Sprite>("Props/boss-road#helper-motorcycle-wheel");
        return root;
    }

    static SceneObject Pursuer(string vehicle, string kind, BossfightCarVehicle pursuer)
    {
        SceneObject car = Build("Vehicles/" + vehicle), driver = Build("Stick/Enemies/" + kind);
        driver.LocalPosition = new(0, 1.5f);
        (pursuer.Vehicle, pursuer.Driver) = (car.Get<CarVehicle>()!, driver.Get<SEnemy>()!);
        pursuer.Info = pursuer.Vehicle.Info;
        pursuer.Driver.IsKillToWin = false;
        (pursuer.Driver.weapons.attackRadius, pursuer.Driver.weapons.Warning) = (AttackRadius, WarningTime);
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

    static Particles BlackSmoke()
    {
        Particles smoke = ParticleFactory.CreateBlackSmoke(ParticleSource.Cone(40), new(0.7f, 1.5f));
        (smoke.Emits, smoke.Rate, smoke.Lifetime) = (false, 30, new(0.7f, 1.2f));
        return smoke;
    }

    /// <summary>With free hands.</summary>
    static VehiclePose Pose(string name) => Assets.Get<VehiclePose>("Vehicles/Poses/" + name)!;

    static SceneObject Build(string prefab) => Assets.Get<Template>("Prefabs/" + prefab)!.Build();
}
