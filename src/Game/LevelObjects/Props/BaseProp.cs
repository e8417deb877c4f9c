using Mirevale.LevelObjects.LooseObjects;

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

    readonly List<Body> _heldBodies = [];

    /// <summary>Its colliders, and what remembers where it lay: both wait until it is free.</summary>
    readonly List<Component> _disabledComponents = [];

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
        GetAllInChildren(_heldBodies);
        _heldBodies.RemoveAll(static body => body.Kinematic);
        _heldBodies.ForEach(static body => body.Kinematic = true);
        GetAllInChildren(_disabledComponents);
        _disabledComponents.RemoveAll(static part => !part.Enabled || part is not (Collider or RestartableBody));
        _disabledComponents.ForEach(static part => part.Enabled = false);
    }

    void Release()
    {
        _disabledComponents.ForEach(static part => part.Enabled = true);
        _heldBodies.ForEach(static body => body.Kinematic = false);
    }
}
