namespace Mirevale.Equipment.Vehicles;

public enum VehicleType
{
    Any = -1,   // stands for every vehicle, e.g. in requirements
    None = 0,
    ShoppingCart_0 = 1,
    Chair_0 = 2,
    Skate_0 = 3,
    Scooter_0 = 4,
    Motorcycle_0 = 5,
    Bike_0 = 6,
    Jeep_0 = 7,
    Wheelchair_0 = 8,
    Helicopter_0 = 9,
    MachineGun_0 = 10,
    BossJeep_0 = 11,
    Cannon_0 = 12,
    Missile_0 = 13,
}
