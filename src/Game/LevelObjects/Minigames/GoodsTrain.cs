using Korvo.Audio;
using Mirevale.Gameplay.Cameras;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Minigames;

/// <summary>A goods train that departs to the left when told to and never stops. Cars only exist while they are near the view. The origin is on the rails below the engine.</summary>
public class GoodsTrain : Component
{
    const float EngineSpacing = 8.4f,   // metres between the centres of the engine and the first wagon
        WagonSpacing = 9.8f;   // metres between the centres of neighbouring wagons
    const float OffscreenMargin = 10;   // metres beyond the edge of the view where cars appear and disappear, so cargo has settled before it's visible
    const float Acceleration = 2;   // m/s²
    const float TopSpeed = 3.6f;   // m/s
    const int WagonCount = 14;   // between the engine and the last car

    public SpeedSound RollingSound;
    public AudioInfoSO WhistleSound;

    int _spawnedCarCount;

    public float DistanceTravelled { get; private set; }   // metres
    public bool HasDeparted { get; private set; }

    [SceneCall]
    public void SetOff()
    {
        if (!HasDeparted)
            AudioManager.Instance.PlayAt(WhistleSound, Object.Position);
        HasDeparted = true;
    }

    /// <summary>Returns whether a point is well outside the view on the given side: -1 for left, 1 for right.</summary>
    public static bool IsOffscreen(float x, int side)
    {
        CameraFollow camera = CameraFollow.inst!;
        return side * (x - camera.Object.Position.X) > camera.cam.Size * camera.cam.Aspect + OffscreenMargin;
    }

    protected override void OnFrame()
    {
        while (CameraFollow.hasInstanceSafe && _spawnedCarCount <= WagonCount + 1 && !IsOffscreen(Object.Position.X + GetCarOffset(_spawnedCarCount) - DistanceTravelled, 1))
            SpawnCar(_spawnedCarCount++);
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
        SceneObject car = index == 0 ? TrainCars.BuildEngine() : index > WagonCount ? TrainCars.BuildLastWagon() : TrainCars.BuildWagon(index);
        car.Position = Object.Position + new Vector2(GetCarOffset(index) - DistanceTravelled, 0);
        car.Get<TrainCar>()!.Train = this;
        Object.Scene!.Add(car);
    }

    static float GetCarOffset(int index) => index == 0 ? 0 : EngineSpacing + WagonSpacing * (index - 1);

    [Template("Prefabs/LevelObjects/GoodsTrain")]
    static SceneObject Build()
    {
        var train = new GoodsTrain { RollingSound = new() { Source = CreateSound("Audio/Vehicles#rails"), TopSpeed = 6 }, WhistleSound = GetLevelSound("Whistle") };
        return new("GoodsTrain") { train, train.RollingSound, train.RollingSound.Source };
    }
}
