using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>Puts its body back where it started when the player returns to the checkpoint.</summary>
public class RestartableBody : Component, ILevelRestartable
{
    Body _body;
    Transform2D _startTransform;
    bool _wasKinematic;

    public void OnLevelRestart()
    {
        Object.LocalTransform = _startTransform;
        _body.Kinematic = _wasKinematic;
        (_body.Velocity, _body.Spin) = (default, 0);
    }

    /// <summary>Stores the initial state here, not in <see cref="Component.OnCreated"/>, because the object may be moved after its creation.</summary>
    protected override void OnStarted()
    {
        _body = Get<Body>()!;
        (_startTransform, _wasKinematic) = (Object.LocalTransform, _body.Kinematic);
        this.Listen<OnInGameRestartEvent>(_ => OnLevelRestart());
    }
}
