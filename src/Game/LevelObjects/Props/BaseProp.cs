using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Props;

/// <summary>An object the player has placed in a level. It doesn't move or collide with anything until play begins.</summary>
public abstract class BaseProp : Component
{
    public SceneEvent OnInitBeforeGameEvent = new();
    public SceneEvent OnGameStartEvent = new();
    public Vector2 SpawnAnchor;   // the local point to place on the spawn point
    public float SpawnRotation;   // degrees clockwise, relative to the spawn point

    readonly List<Body> _heldBodies = [];
    readonly List<Component> _disabledComponents = [];   // colliders and restartable bodies, disabled until play begins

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
        _disabledComponents.RemoveAll(static component => !component.Enabled || component is not (Collider or RestartableBody));
        _disabledComponents.ForEach(static component => component.Enabled = false);
    }

    void Release()
    {
        _disabledComponents.ForEach(static component => component.Enabled = true);
        _heldBodies.ForEach(static body => body.Kinematic = false);
    }
}
