using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>Gives its body a shadow, and resets its position and motion when the player returns to the checkpoint.</summary>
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

    /// <summary>Saves the initial state. <see cref="Component.OnCreated"/> would be too early, because objects can still be moved after that.</summary>
    protected override void OnStarted()
    {
        _body = Get<Body>()!;
        (_startTransform, _wasKinematic) = (Object.LocalTransform, _body.Kinematic);
        if (Object.Layer != Layers.GetNumber("ground") && Get<Collider>() is { } collider && GetInChildren<Visual>() is { } visual)
            Object.Add(new ContactShadow
            {
                Order = GameSystem.IsCustomMap ? Math.Min(visual.Order, ContactShadow.DefaultOrder) : ContactShadow.DefaultOrder,   // players can hide objects behind walls
                GetBounds = () => collider.Bounds,
                IsShown = () => visual.IsVisible,
            });
        this.Listen<OnInGameRestartEvent>(_ => OnLevelRestart());
    }
}
