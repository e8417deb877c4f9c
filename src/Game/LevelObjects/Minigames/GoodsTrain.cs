using Korvo.Audio;
using Mirevale.Gameplay.View;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Minigames;

/// <summary>Passes to the left once it is told to set off, and stops for nobody. Only those cars are there that can be seen. Its origin is on the rails, under its engine.</summary>
public class GoodsTrain : Component
{
    /// <summary>In metres, from the middle of a car to that of the next: behind the engine, and between wagons.</summary>
    const float FirstStride = 8.4f, Stride = 9.8f;

    /// <summary>In metres beside the view: there a load has time to come to rest.</summary>
    const float OutOfSight = 10;

    /// <summary>Of the engine, in metres a second in a second.</summary>
    const float Pull = 2;

    /// <summary>In metres a second.</summary>
    const float TopSpeed = 3.6f;

    /// <summary>Between the engine and the last car.</summary>
    const int Wagons = 14;

    public SpeedSound Rolling;
    public AudioInfoSO Whistle;

    int _cars;

    /// <summary>Metres that it has come so far.</summary>
    public float Way { get; private set; }
    public bool IsOff { get; private set; }

    [SceneCall]
    public void SetOff()
    {
        if (!IsOff)
            AudioManager.Instance.PlayAt(Whistle, Object.Position);
        IsOff = true;
    }

    /// <summary>Past the left or right end of the view.</summary>
    public static bool IsOutOfSight(float x, int side)
    {
        CameraFollow camera = CameraFollow.inst!;
        return side * (x - camera.Object.Position.X) > camera.cam.Size * camera.cam.Aspect + OutOfSight;
    }

    protected override void OnFrame()
    {
        while (CameraFollow.hasInstanceSafe && _cars <= Wagons + 1 && !IsOutOfSight(Object.Position.X + Behind(_cars) - Way, 1))
            Couple(_cars++);
    }

    protected override void OnFixedStep()
    {
        if (!IsOff)
            return;
        Rolling.Speed = Math.Min(TopSpeed, Rolling.Speed + Pull * Clock.Step);
        Way += Rolling.Speed * Clock.Step;
    }

    void Couple(int index)
    {
        SceneObject car = index == 0 ? TrainCars.Engine() : index > Wagons ? TrainCars.Last() : TrainCars.Wagon(index);
        car.Position = Object.Position + new Vector2(Behind(index) - Way, 0);
        car.Get<TrainCar>()!.Train = this;
        Object.Scene!.Add(car);
    }

    static float Behind(int car) => car == 0 ? 0 : FirstStride + Stride * (car - 1);

    [Template("Prefabs/LevelObjects/GoodsTrain")]
    static SceneObject Build()
    {
        var train = new GoodsTrain { Rolling = new() { Source = Sound("Audio/Vehicles#rails"), TopSpeed = 6 }, Whistle = LevelSound("Whistle") };
        return new("GoodsTrain") { train, train.Rolling, train.Rolling.Source };
    }
}
