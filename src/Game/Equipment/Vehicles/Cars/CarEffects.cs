using Mirevale.Effects.Bursts;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Adds sounds and smoke to a car.</summary>
static class CarEffects
{
    const int SmokeOrder = -61;   // behind everything else
    const float TopSpeed = 15,   // m/s at which the wheels are loudest
        MinCrashSpeedChange = 3,   // m/s; crashes that cost less speed make no sound
        MinLandingSpeedChange = 1.2f;   // m/s; softer landings on a wheel make no sound

    public static void Add(CarFile file, CarVehicle car)
    {
        (car.CollisionAudioInfo, car.SuspensionAudioInfo) = (GetSound("Crash"), GetSound("Thump"));
        (car.MinCollisionImpact, car.MinSuspensionImpact) = (file.Mass * MinCrashSpeedChange, file.Mass * MinLandingSpeedChange);
        if (file.Rolling != null)
            AddLoop(car, car.RollingSound = new() { Source = CreateSound(file.Rolling), TopSpeed = TopSpeed });
        if (file.Engine != null)
            AddEngine(file, car);
    }

    /// <summary>Adds the engine's sound and exhaust, and makes the tyres screech and smoke. Cars without an engine are too weak for that.</summary>
    static void AddEngine(CarFile file, CarVehicle car)
    {
        AddLoop(car, car.EngineSound = new() { Source = CreateSound(file.Engine), TopSpeed = 1, VolumeRange = new(0.6f, 1), PitchRange = new(0.7f, 1.8f) });
        car.TireScreechAudioInfo = GetSound("Screech");
        car.Exhausts = [.. file.Exhausts.Select(pipe => AddSmoke(car, pipe, CreateExhaust()))];
        car.WheelSmoke = [.. file.Wheels.Select(wheel => AddSmoke(car, wheel.At - new Vector2(0, wheel.Radius), ParticleFactory.CreatePuffs(6, ParticleSource.Cone(60), new(0.3f, 0.7f))))];
    }

    static Particles CreateExhaust()
    {
        Particles puffs = ParticleFactory.CreatePuffs(0, ParticleSource.Point, new(0.3f, 0.6f));
        puffs.Loops = true;
        puffs.Rate = 12.5f;
        puffs.Lifetime = 0.6f;
        puffs.Speed = new(0, 0.5f);
        return puffs;
    }

    static Particles AddSmoke(CarVehicle car, Vector2 position, Particles smoke)
    {
        (smoke.Emits, smoke.Order) = (false, SmokeOrder);
        car.MainRb.Object.Add(new SceneObject("smoke", position: position) { smoke });
        return smoke;
    }

    static void AddLoop(CarVehicle car, SpeedSound loop)
    {
        car.MainRb.Object.Add(loop);
        car.MainRb.Object.Add(loop.Source);
    }

    static AudioInfoSO GetSound(string name) => AudioInfoSO.Get("Vehicles/" + name);
}
