namespace Mirevale.LevelObjects.Minigames;

/// <summary>Runs along with its train, and is gone with its load once nobody can see it.</summary>
public class TrainCar : Component
{
    public Body Body;

    /// <summary>Stands on it at first.</summary>
    public List<SceneObject> Cargo = [];

    /// <summary>Of an engine under way.</summary>
    public Particles? Steam;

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

    /// <summary>What has fallen off where it can be seen lies there.</summary>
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
