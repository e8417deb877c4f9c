namespace Mirevale.LevelObjects.Minigames;

/// <summary>Runs along with its train, and is gone with its load once nobody can see it.</summary>
public class TrainCar : Component
{
    public Body Body;

    /// <summary>Stands on it at first.</summary>
    public List<SceneObject> Load = [];

    /// <summary>Of an engine under way.</summary>
    public Particles? Steam;

    Vector2 _start;
    float _wayBefore;

    public GoodsTrain Train { get; set; }

    protected override void OnStarted()
    {
        (_start, _wayBefore) = (Object.Position, Train.Way);
        foreach (SceneObject thing in Load)
        {
            thing.Position += Object.Position;
            Object.Scene!.Add(thing);
        }
    }

    protected override void OnFixedStep()
    {
        Steam?.Emits = Train.IsOff;
        if (Train.IsOff)
            Body.MoveTo(_start - new Vector2(Train.Way - _wayBefore, 0));
    }

    /// <summary>What has fallen off where it can be seen lies there.</summary>
    protected override void OnFrame()
    {
        if (!GoodsTrain.IsOutOfSight(Object.Position.X, -1))
            return;
        foreach (SceneObject thing in Load)
            if (thing.Exists() && GoodsTrain.IsOutOfSight(thing.Position.X, -1))
                thing.Destroy();
        Object.Destroy();
    }
}
