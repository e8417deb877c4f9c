using Korvo.Audio;
using Mirevale.Gameplay.Cameras;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Minigames;

/// <summary>Passes to the left once it is told to set off, and stops for nobody. Only those cars are there that can be seen. Its origin is on the rails, under its engine.</summary>
public class GoodsTrain : Component
{
    /// <summary>In metres, from the middle of a car to that of the next: behind the engine, and between wagons.</summary>
    const float EngineSpacing = 8.4f, WagonSpacing = 9.8f;

    /// <summary>In metres beside the view: there a load has time to come to rest.</summary>
    const float OffscreenMargin = 10;

    /// <summary>Of the engine, in metres a second in a second.</summary>
    const float Acceleration = 2;

    /// <summary>In metres a second.</summary>
    const float TopSpeed = 3.6f;

    /// <summary>Between the engine and the last car.</summary>
    const int WagonCount = 14;

    public SpeedSound RollingSound;
    public AudioInfoSO Whistle;

    int _spawnedCars;

    /// <summary>Metres that it has come so far.</summary>
    public float DistanceTravelled { get; private set; }
    public bool HasDeparted { get; private set; }

    [SceneCall]
    public void SetOff()
    {
        if (!HasDeparted)
            AudioManager.Instance.PlayAt(Whistle, Object.Position);
        HasDeparted = true;
    }

    /// <summary>Past the left or right end of the view.</summary>
    public static bool IsOffscreen(float x, int side)
    {
        CameraFollow camera = CameraFollow.inst!;
        return side * (x - camera.Object.Position.X) > camera.cam.Size * camera.cam.Aspect + OffscreenMargin;
    }

    protected override void OnFrame()
    {
        while (CameraFollow.hasInstanceSafe && _spawnedCars <= WagonCount + 1 && !IsOffscreen(Object.Position.X + GetCarOffset(_spawnedCars) - DistanceTravelled, 1))
            SpawnCar(_spawnedCars++);
    }

    protected override void OnFixedStep()
    {
        if (!HasDeparted)
            return;
        RollingSound.Speed = Math.Min(TopSpeed, RollingSound.Speed + Acceleration * Clock.Step);
        DistanceTravelled += RollingSound.Speed * Clock.Step;
    }

    void SpawnCar(int index)
    {
        SceneObject car = index == 0 ? TrainCars.Engine() : index > WagonCount ? TrainCars.LastWagon() : TrainCars.Wagon(index);
        car.Position = Object.Position + new Vector2(GetCarOffset(index) - DistanceTravelled, 0);
        car.Get<TrainCar>()!.Train = this;
        Object.Scene!.Add(car);
    }

    static float GetCarOffset(int car) => car == 0 ? 0 : EngineSpacing + WagonSpacing * (car - 1);

    [Template("Prefabs/LevelObjects/GoodsTrain")]
    static SceneObject Build()
    {
        var train = new GoodsTrain { RollingSound = new() { Source = Sound("Audio/Vehicles#rails"), TopSpeed = 6 }, Whistle = LevelSound("Whistle") };
        return new("GoodsTrain") { train, train.RollingSound, train.RollingSound.Source };
    }
}
