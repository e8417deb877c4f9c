using Mirevale.LevelObjects.Loose;

namespace Mirevale.LevelObjects.Props;

/// <summary>Something that the player has put into a level. Until play begins it stands still, and nothing can touch it.</summary>
public abstract class BaseProp : Component
{
    public SceneEvent OnInitBeforeGameEvent = new();
    public SceneEvent OnGameStartEvent = new();

    /// <summary>Comes to lie on its place.</summary>
    public Vector2 SpawnAnchor;

    /// <summary>Clockwise from its place, in degrees.</summary>
    public float SpawnRotation;

    readonly List<Body> _held = [];

    /// <summary>Its colliders, and what remembers where it lay: both wait until it is free.</summary>
    readonly List<Component> _off = [];

    public PropSO Info { get; private set; }

    public void Setup(PropSO info) => Info = info;

    public virtual void InitBeforeGame()
    {
        Hold();
        OnInitBeforeGameEvent.Invoke();
    }

    public virtual void OnGameStart()
    {
        Release();
        OnGameStartEvent.Invoke();
    }

    void Hold()
    {
        GetAllInChildren(_held);
        _held.RemoveAll(static body => body.Kinematic);
        _held.ForEach(static body => body.Kinematic = true);
        GetAllInChildren(_off);
        _off.RemoveAll(static part => !part.Enabled || part is not (Collider or StartsOver));
        _off.ForEach(static part => part.Enabled = false);
    }

    void Release()
    {
        _off.ForEach(static part => part.Enabled = true);
        _held.ForEach(static body => body.Kinematic = false);
    }
}
