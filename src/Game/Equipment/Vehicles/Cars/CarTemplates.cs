using Mirevale.Core.Bodies;
using Mirevale.LevelObjects.Loose;

namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>One template for each car file: "Prefabs/Vehicles/Jeep_0" and so on.</summary>
static class CarTemplates
{
    const string Folder = "Vehicles/Cars";

    /// <summary>Behind a rider.</summary>
    const int BackOrder = -60;

    /// <summary>In degrees: who gets off flies up and backwards.</summary>
    const float WayOut = 110;

    /// <summary>Enemies slide up the front instead of heaping up before it.</summary>
    static readonly Surface Slick = new(0.1f, FrictionMix: CombineMode.Minimum);
    static readonly Surface Tyre = new(1.2f, FrictionMix: CombineMode.Maximum);

    [AtStart]
    static void Begin()
    {
        foreach (string path in Assets.Paths<CarFile>(Folder))
            Templates.Add(VehicleParts.Prefabs + path[(Folder.Length + 1)..], () => Build(Assets.Get<CarFile>(path)!));
    }

    static SceneObject Build(CarFile file)
    {
        var chassis = new Body { Mass = file.Mass, Center = file.Center };
        var car = new CarVehicle
        {
            MainRb = chassis,
            CollisionNotifier = new(),
            DismountDir = new("way out", turn: WayOut),
        };
        VehicleParts.Prepare(car, file.Name, "Car");
        var body = new SceneObject("body") { chassis, new StartsOver(), car.CollisionNotifier, car.DismountDir, new Collider(Shape.Solid(file.Hull)) { Surface = Slick } };
        if (file.Picture != null)
            body.Add(car.BodyRend = new SpriteVisual { Sprite = file.Picture, Order = file.Order });
        if (file.Back != null)
            body.Add(new SceneObject("back") { new SpriteVisual { Sprite = file.Back, Order = BackOrder } });
        var whole = new SceneObject(file.Name) { car, new VehicleMount(), body };
        float load = file.Mass * -Physics.Gravity.Y / file.Wheels.Count;
        foreach (WheelPlan plan in file.Wheels)
            whole.Add(Wheel(file, plan, car, load));
        CarEffects.Add(file, car);
        if (file.Health > 0)
            CarWreck.Add(file, car);
        if (file.StaysUpright)
            KeepUpright(car);
        if (file.Rotor != null)
            AddRotor(file.Rotor, car);
        Assets.Fill(car, file.Values, $"Vehicle {file.Name}");
        return whole;
    }

    internal static void KeepUpright(CarVehicle car)
    {
        var jeep = new BossfightJeep { JeepBalanceJoint = new() { Damper = 500 } };
        car.MainRb.Object.Add(jeep);
        car.MainRb.Object.Add(jeep.JeepBalanceJoint);
    }

    /// <summary>The large blades are seen from the side, the small ones from in front.</summary>
    static void AddRotor(RotorPlan plan, CarVehicle car)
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
    static SceneObject Wheel(CarFile file, WheelPlan plan, CarVehicle car, float load)
    {
        var wheel = new Wheel { Rb = new() { Mass = plan.Mass }, Collider = new(Shape.Circle(plan.Radius)) { Surface = Tyre } };
        car.Wheels.Add(wheel);
        return new("wheel", at: plan.At)
        {
            wheel, wheel.Rb, new StartsOver(), wheel.Collider, new RbCollisionNotifier(), new SpriteVisual { Sprite = plan.Picture, Order = file.Order + 1 },
            new SlideJoint
            {
                OtherBody = car.MainRb, Anchor = default, OtherAnchor = plan.At, Axis = 90, TurnsFreely = true,
                Min = -file.Travel, Max = file.Travel, Drive = new(file.Spring, file.Damper), Target = -load / file.Spring,
            },
        };
    }
}
