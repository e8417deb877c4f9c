using Mirevale.Core.Bodies;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Creates a template for every <see cref="CarFile"/>, e.g. "Prefabs/Vehicles/Jeep_0".</summary>
static class CarTemplates
{
    const string Folder = "Vehicles/Cars";

    const int BackOrder = -60;   // behind the rider
    const float DismountAngle = 110;   // degrees; launches figures upwards and slightly backwards

    /// <summary>Makes enemies slide up the front of the car instead of piling up there.</summary>
    static readonly Surface SlickSurface = new(0.1f, FrictionMix: CombineMode.Minimum);
    static readonly Surface TyreSurface = new(1.2f, FrictionMix: CombineMode.Maximum);

    [AtStart]
    static void RegisterTemplates()
    {
        foreach (string path in Assets.Paths<CarFile>(Folder))
            Templates.Add(VehicleSetup.PrefabFolder + path[(Folder.Length + 1)..], () => Build(Assets.Get<CarFile>(path)!));
    }

    static SceneObject Build(CarFile file)
    {
        var chassis = new Body { Mass = file.Mass, Center = file.Center };
        var car = new CarVehicle
        {
            MainRb = chassis,
            CollisionNotifier = new(),
            DismountDir = new("dismount direction", angle: DismountAngle),
        };
        VehicleSetup.Configure(car, file.Name, "Car");
        var body = new SceneObject("body") { chassis, new RestartableBody(), car.CollisionNotifier, car.DismountDir, new Collider(Shape.Solid(file.Hull)) { Surface = SlickSurface } };
        if (file.Picture != null)
            body.Add(car.BodyRend = new SpriteVisual { Sprite = file.Picture, Order = file.Order });
        if (file.Back != null)
            body.Add(new SceneObject("back") { new SpriteVisual { Sprite = file.Back, Order = BackOrder } });
        var root = new SceneObject(file.Name) { car, new VehicleMount(), body };
        float loadPerWheel = file.Mass * -Physics.Gravity.Y / file.Wheels.Count;
        foreach (WheelDefinition definition in file.Wheels)
            root.Add(CreateWheel(file, definition, car, loadPerWheel));
        CarEffects.Add(file, car);
        if (file.Health > 0)
            CarWreck.Add(file, car);
        if (file.StaysUpright)
            AddStabilizer(car);
        if (file.Rotor != null)
            AddRotor(file.Rotor, car);
        Assets.Fill(car, file.Values, $"Vehicle {file.Name}");
        return root;
    }

    internal static void AddStabilizer(CarVehicle car)
    {
        var jeep = new BossfightJeep { JeepBalanceJoint = new() { Damper = 500 } };
        car.MainRb.Object.Add(jeep);
        car.MainRb.Object.Add(jeep.JeepBalanceJoint);
    }

    /// <summary>Adds a helicopter's main rotor, seen edge-on, and its tail rotor, seen face-on.</summary>
    static void AddRotor(RotorDefinition definition, CarVehicle car)
    {
        var rotor = new Rotor
        {
            Car = car, Balance = new() { Stiffness = 2000, Damper = 500 },
            Blades = new("rotor", position: definition.At) { new SpriteVisual { Sprite = definition.Blades, Order = BackOrder - 1 } },
            TailBlades = new("tail rotor", position: definition.TailAt) { new SpriteVisual { Sprite = definition.TailBlades, Order = car.BodyRend!.Order + 1 } },
        };
        SceneObject body = car.MainRb.Object;
        body.Add(rotor);
        body.Add(rotor.Balance);
        body.Add(rotor.Blades);
        body.Add(rotor.TailBlades);
    }

    /// <summary>Creates a wheel on a spring. The spring's target is below the axle, so the car's weight brings the wheel to the right height.</summary>
    static SceneObject CreateWheel(CarFile file, WheelDefinition definition, CarVehicle car, float loadPerWheel)
    {
        var wheel = new Wheel { Rb = new() { Mass = definition.Mass }, Collider = new(Shape.Circle(definition.Radius)) { Surface = TyreSurface } };
        car.Wheels.Add(wheel);
        return new("wheel", position: definition.At)
        {
            wheel, wheel.Rb, new RestartableBody(), wheel.Collider, new RbCollisionNotifier(), new SpriteVisual { Sprite = definition.Picture, Order = file.Order + 1 },
            new SlideJoint
            {
                OtherBody = car.MainRb, Anchor = default, OtherAnchor = definition.At, Axis = 90, RotatesFreely = true,
                Min = -file.Travel, Max = file.Travel, Drive = new(file.Spring, file.Damper), Target = -loadPerWheel / file.Spring,
            },
        };
    }
}
