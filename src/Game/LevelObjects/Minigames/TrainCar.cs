namespace Mirevale.LevelObjects.Minigames;

/// <summary>A railway car that moves with its train and disappears once it is out of view.</summary>
public class TrainCar : Component
{
    public Body Body;
    public List<SceneObject> Cargo = [];   // positioned relative to the car until added to the scene
    public Particles? Steam;   // null for wagons; emitted while the train is moving

    Vector2 _startPosition;
    float _startDistance;

    public GoodsTrain Train { get; set; }

    protected override void OnStarted()
    {
        (_startPosition, _startDistance) = (Object.Position, Train.DistanceTravelled);
        foreach (SceneObject item in Cargo)
        {
            item.Position += Object.Position;
            Object.Scene!.Add(item);
        }
    }

    protected override void OnFixedStep()
    {
        Steam?.Emits = Train.HasDeparted;
        if (Train.HasDeparted)
            Body.MoveTo(_startPosition - new Vector2(Train.DistanceTravelled - _startDistance, 0));
    }

    /// <summary>Removes the car and its cargo once they are out of view. Cargo that has fallen off and is still visible stays.</summary>
    protected override void OnFrame()
    {
        if (!GoodsTrain.IsOffscreen(Object.Position.X, -1))
            return;
        foreach (SceneObject item in Cargo)
            if (item.Exists() && GoodsTrain.IsOffscreen(item.Position.X, -1))
                item.Destroy();
        Object.Destroy();
    }
}
