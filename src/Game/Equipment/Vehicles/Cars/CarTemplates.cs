using Mirevale.Core.Bodies;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>One template for each car file: "Prefabs/Vehicles/Jeep_0" and so on.</summary>
static class CarTemplates
{
    const string Folder = "Vehicles/Cars";

    /// <summary>Behind a rider.</summary>
    const int BackOrder = -60;

    /// <summary>In degrees: who gets off flies up and backwards.</summary>
    const float DismountAngle = 110;

    /// <summary>Enemies slide up the front instead of heaping up before it.</summary>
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
            DismountDir = new("way out", turn: DismountAngle),
        };
        VehicleSetup.Configure(car, file.Name, "Car");
        var body = new SceneObject("body") { chassis, new RestartableBody(), car.CollisionNotifier, car.DismountDir, new Collider(Shape.Solid(file.Hull)) { Surface = SlickSurface } };
        if (file.Picture != null)
            body.Add(car.BodyRend = new SpriteVisual { Sprite = file.Picture, Order = file.Order });
        if (file.Back != null)
            body.Add(new SceneObject("back") { new SpriteVisual { Sprite = file.Back, Order = BackOrder } });
        var root = new SceneObject(file.Name) { car, new VehicleMount(), body };
        float load = file.Mass * -Physics.Gravity.Y / file.Wheels.Count;
        foreach (WheelDefinition plan in file.Wheels)
            root.Add(CreateWheel(file, plan, car, load));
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

    /// <summary>The large blades are seen from the side, the small ones from in front.</summary>
    static void AddRotor(RotorDefinition plan, CarVehicle car)
    {
        var rotor = new Rotor
        {
            Car = car, Balance = new() { Stiffness = 2000, Damper = 500 },
            Blades = new("rotor", at: plan.At) { new SpriteVisual { Sprite = plan.Blades, Order = BackOrder - 1 } },
            TailBlades = new("tail rotor", at: plan.TailAt) { new SpriteVisual { Sprite = plan.TailBlades, Order = car.BodyRend!.Order + 1 } },
        };
        SceneObject body = car.MainRb.Object;
        body.Add(rotor);
        body.Add(rotor.Balance);
        body.Add(rotor.Blades);
        body.Add(rotor.TailBlades);
    }

    /// <summary>Its spring is drawn so far below the axle that it holds the load there.</summary>
    static SceneObject CreateWheel(CarFile file, WheelDefinition plan, CarVehicle car, float load)
    {
        var wheel = new Wheel { Rb = new() { Mass = plan.Mass }, Collider = new(Shape.Circle(plan.Radius)) { Surface = TyreSurface } };
        car.Wheels.Add(wheel);
        return new("wheel", at: plan.At)
        {
            wheel, wheel.Rb, new RestartableBody(), wheel.Collider, new RbCollisionNotifier(), new SpriteVisual { Sprite = plan.Picture, Order = file.Order + 1 },
            new SlideJoint
            {
                OtherBody = car.MainRb, Anchor = default, OtherAnchor = plan.At, Axis = 90, TurnsFreely = true,
                Min = -file.Travel, Max = file.Travel, Drive = new(file.Spring, file.Damper), Target = -load / file.Spring,
            },
        };
    }
}
